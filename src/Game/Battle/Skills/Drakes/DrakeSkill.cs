using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Keeps one drake beside the hero. It has no cooldown: the drake times its own attacks.</summary>
public abstract class DrakeSkill : HeroActiveSkill
{
    public Template? m_DrakePrefab;

    [Child] DronePerch m_Perch = null!;

    Template? m_Prefab;

    public override void LoadPrefabs() => m_Prefab = Pooled(m_DrakePrefab);

    public sealed override void SetSkill(PerkModel perk, int level)
    {
        LoadPrefabs();
        base.SetSkill(perk, level);
        UseSkill();
    }

    public override void LevelUp()
    {
        base.LevelUp();
        if (m_Perch.Drone != null) m_Perch.Drone.Activate();
    }

    public override void UseSkill()
    {
        if (MayUse) m_Perch.Launch(m_Prefab, this);
    }

    /// <summary>One spit of its drake, which leaves in any direction and curves to a point.</summary>
    public void Spit(Template? bullet, Vector2 from, Vector2 to) =>
        SkillProjectile.Spawn<DrakeBullet>(bullet, m_Hero, perkName, Stat.dmgRatio, from, Size)
            ?.StartMove(Dice.Direction, to, Speed, Stat.duration);

    protected override void Tick() => UseSkill();
}

/// <summary>The drake that the stones for fire make stronger and give more spit.</summary>
public sealed class FireDrakeSkill : DrakeSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.dmgRatio = Grown(Stat.dmgRatio, Gear.m_Stat_FireDrake_DMG);
        Stat.projectileCount += Math.Max(0, Gear.m_Stat_FireDrake_Bullet);
    }
}

/// <summary>The drake to whose damage ratio the hero's bonus on ice is added.</summary>
public sealed class FrostDrakeSkill : DrakeSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.dmgRatio += MathF.Max(0, Gear.m_IceDmgIncrease);
    }
}

/// <summary>Both drakes in one, with the bonuses of both; its two heads share the further spit.</summary>
public sealed class VaporizerSkill : DrakeSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.dmgRatio = Grown(Stat.dmgRatio, MathF.Max(0, Gear.m_IceDmgIncrease) + MathF.Max(0, Gear.m_Stat_FireDrake_DMG));
        Stat.projectileCount += Math.Max(0, Gear.m_Stat_FireDrake_Bullet / 2);
    }
}
