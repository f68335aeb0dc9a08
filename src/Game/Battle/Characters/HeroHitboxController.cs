namespace Gildrun.Battle.Characters;

/// <summary>Where a hero is hurt: whoever touches it finds him here.</summary>
public sealed class HeroHitboxController : Component
{
    public HeroController m_Hero = null!;

    protected override void OnCreate() => Object.Tag = GameTag.HERO_HITBOX;
}
