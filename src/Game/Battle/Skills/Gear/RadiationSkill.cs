using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A skill of gear that lights burning rings; other gear makes them twice as hot, or twice as wide.</summary>
public abstract class RadiationSkill : HeroEquipmentPerkSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        if (Gear.m_RadiationDmgX2) Stat.dmgRatio *= 2;
    }

    protected void ActivateRadiationRing(RadiationRing ring)
    {
        ring.Arm(m_Hero, perkName, Stat.dmgRatio);
        ring.Object.LocalScale = new Vector2(Gear.m_RadiationRangeX2 ? 2 : 1);
        ring.StartRadiating(Stat.duration);
    }
}
