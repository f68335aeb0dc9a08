namespace Gildrun.Data;

/// <summary>A hero's unique skill and the level that his evolving has brought it to.</summary>
public readonly record struct HeroSkillNameLevel(PerkType skillName, int skillLevel);
