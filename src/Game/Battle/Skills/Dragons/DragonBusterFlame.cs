using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>A cone of fire on the weapon's muzzle. When it is spent it lets go, and burns out where it is.</summary>
public sealed class DragonBusterFlame : PulsingArea
{
    /// <summary>Whether it is one of the two weaker ones.</summary>
    public bool m_IsSide;

    [Child] Particles m_FlameParticle = null!;

    public override void Fade()
    {
        base.Fade();
        m_FlameParticle.Stop();
        Object.SetParent(null);
    }

    protected override void Strike(CharacterBase foe)
    {
        if (m_Hero.IS_ALIVE) base.Strike(foe);
    }
}
