/*
 * Sends each ball from the hero's position; subclasses change only its direction, since Fire is
 * sealed.
 */
using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Balls that burst: the first at the nearest target, the others anywhere.</summary>
public class MagicBallSkill : PerkSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        // Gear takes a flat amount off, and below 0 counts as none: 6 with 1.5 gives 4.5.
        Stat.cooldown -= MathF.Max(0, Gear.m_Stat_MagicBall_CD);
        Stat.projectileCount += Math.Max(0, Gear.m_Stat_MagicBall_Count);
    }

    protected virtual Vector2 DirectionOf(int index) => FirstAimedOthersAnywhere(index, m_Hero.Position);

    protected sealed override void Fire(int index) =>
        Spawn<BurstingShot>(m_Hero.Position, Size)?.StartMove(DirectionOf(index), Speed, Duration);
}
