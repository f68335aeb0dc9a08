namespace Gildrun.Battle.Skills;

/// <summary>A perk skill that the hero uses by himself.</summary>
public abstract class HeroActiveSkill : Component;
