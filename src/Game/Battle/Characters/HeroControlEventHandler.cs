namespace Gildrun.Battle.Characters;

/// <summary>Hands the player's steering to the hero.</summary>
public class HeroControlEventHandler : Component;
