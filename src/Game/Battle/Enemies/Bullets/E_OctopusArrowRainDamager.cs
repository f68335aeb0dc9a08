using System.Numerics;

namespace Gildrun.Battle.Enemies;

/// <summary>Makes each particle of its object that strikes the hero or a decoy a hit of its own.</summary>
public sealed class E_OctopusArrowRainDamager : Component
{
    public EnemyController? m_Owner;
    public bool m_DamageOn;

    /// <summary>Any other than a bullet takes the owner's melee damage.</summary>
    public DamType damType;

    public float m_DmgMultiplier = 1;

    /// <summary>The radii of the mark around its parent, if it has one: arrows pass over whoever stands behind that.</summary>
    public Vector2 m_Spot;

    protected override void OnCreate() => Get<Particles>()?.Struck += OnStruck;

    void OnStruck(RayHit struck)
    {
        if (!m_DamageOn || m_Owner is not { } owner || IsOutsideMark(struck.Collider.Bounds.Center)) return;
        float dam = (damType == DamType.Bullet ? owner.m_DMGShoot : owner.m_DMGMelee) * m_DmgMultiplier;
        Victims.Strike(struck.Collider, DamModel.Fresh(dam, damType) with { m_Source = Object.Parent }, owner);
    }

    bool IsOutsideMark(Vector2 place) =>
        m_Spot != Vector2.Zero && Object.Parent is { } rain && ((place - rain.Position) / m_Spot).LengthSquared() > 1;
}
