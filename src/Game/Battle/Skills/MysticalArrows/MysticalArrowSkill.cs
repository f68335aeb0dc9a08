using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A ring of arrows that pierce everything, the first at the nearest target.</summary>
public sealed class MysticalArrowSkill : PerkSkill
{
    /// <summary>The range of a level that sets no limit.</summary>
    const float FarRange = 50;

    float m_FirstAngle;

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.dmgRatio += MathF.Max(0, Gear.m_IceDmgIncrease);
        Stat.speed = Grown(Stat.speed, Gear.m_Stat_MysticalArrow_Speed);
        Stat.projectileCount += Math.Max(0, Gear.m_Stat_MysticalArrow_Count);
    }

    protected override void Fire(int index)
    {
        if (index == 0) m_FirstAngle = AngleToTargetOrHome(Chest);
        float speed = Grown(Stat.speed, Current.m_Stat_BonusBulletSpeed);
        float seconds = Extended(SkillProjectile.FlightTime(Stat.range < 0 ? FarRange : Stat.range, speed));
        Spawn<SkillProjectile>(Chest, 1)?.StartMove(InRing(m_FirstAngle, index, Stat.projectileCount), speed, seconds);
    }
}
