using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Cuts where the hero walks, then behind him, and so on in turn. With the right gear each cut sends a wave flying.</summary>
public sealed class OldSwordSkill : SwingSkill
{
    public Template? m_Wave;

    Template? m_WavePrefab;
    Vector2 m_Front;

    protected override int Swings => Stat.projectileCount;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_WavePrefab = Pooled(m_Wave);
    }

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        if (Gear.m_SwordPlus) Stat.projectileCount++;
    }

    protected override bool TakeAim(int index)
    {
        if (index == 0) m_Front = m_Hero.m_MoveDirection.Normalized();
        m_AttackSpeedMultiplier = 1 + m_Hero.m_SkeletonAnim.SecondsOf(m_Hero.GetWeaponAnimByPose()) * (Swings - 1);
        return true;
    }

    protected override void Fire(int index)
    {
        var direction = index % 2 == 0 ? m_Front : -m_Front;
        Blow(direction);
        if (Gear.m_SwordWave) Wave(m_WavePrefab, Chest)?.StartMove(direction, Speed);
    }
}
