namespace Gildrun.Rules;

/// <summary>The ways in which a hero can grow right now.</summary>
public readonly record struct HeroGrowthStatus(bool can_upgrade, bool can_free_ad_upgrade, bool can_evolve);
