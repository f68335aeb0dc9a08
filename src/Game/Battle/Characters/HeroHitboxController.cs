namespace Gildrun.Battle.Characters;

/// <summary>Where a hero is hurt.</summary>
public class HeroHitboxController : Component
{
    public HeroController? m_Hero;
}
