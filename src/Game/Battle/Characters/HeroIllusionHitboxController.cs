namespace Gildrun.Battle.Characters;

/// <summary>Where a decoy is hurt.</summary>
public sealed class HeroIllusionHitboxController : CompanionHitbox
{
    protected override void OnCreate() => Object.Tag = GameTag.HERO_ILLUSION;
}
