/*
 * Strikes along the hero's move direction, without looking for a target.
 */
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>One heavy blow where the hero walks.</summary>
public sealed class IronMaceSkill : SwingSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        // Comes after the base call, which replaces Stat with a fresh copy.
        if (Gear.m_X2Knockback) Stat.knockback *= 2;
    }

    protected override void Fire(int index) => Blow(m_Hero.m_MoveDirection);
}
