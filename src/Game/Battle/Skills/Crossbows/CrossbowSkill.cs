using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A volley of bolts, each at whoever is nearest when it leaves.</summary>
public sealed class CrossbowSkill : WeaponSkill
{
    /// <summary>The bolt of a crossbow that is better than epic.</summary>
    public Template? m_FineProjectile;

    float m_Angle;

    public override void LoadPrefabs()
    {
        bool isFine = m_Hero.m_CurrentWeapon is { m_NameCode.Length: > 0, m_Rarity: >= ItemRarity.Epic_1 };
        Prefab = Pooled(isFine ? m_FineProjectile ?? m_Projectile : m_Projectile);
    }

    protected override bool TakeAim(int index)
    {
        if (AimAtTarget() is not { } angle) return false;
        m_Angle = angle;
        return true;
    }

    protected override void Fire(int index)
    {
        m_Hero.DoAnimAttack(1);
        Spawn<CrossbowProjectile>(Chest, Size)?.StartMove(Maths.Direction(m_Angle), Speed);
    }
}
