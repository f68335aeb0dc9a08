using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>A part of an enemy, such as a claw, that hurts the hero and decoys for as long as it covers them.</summary>
public sealed class E_DMGBoxCollider : Component
{
    /// <summary>Unless given, the enemy that it is part of.</summary>
    public EnemyController? m_Owner;

    public float m_DmgModifier = 1;

    /// <summary>Any other than melee takes the owner's shot damage.</summary>
    public DamType damType = DamType.Melee;

    public DamEffectModel m_DmgEffect;

    protected override void OnCreate() => m_Owner ??= Object.GetInParent<EnemyController>();

    protected override void OnTriggerStay(Collider other)
    {
        if (m_Owner is not { } owner) return;
        var hit = new DamModel
        {
            m_Dam = (damType == DamType.Melee ? owner.m_DMGMelee : owner.m_DMGShoot) * m_DmgModifier,
            m_DamType = damType,
            m_Source = Object,
            m_DamEffect = other.Tag == GameTag.HERO_HITBOX ? m_DmgEffect : default,
            m_ImpactDirect = (Position - other.Position).Normalized(),
        };
        Victims.Strike(other, hit, owner);
    }
}
