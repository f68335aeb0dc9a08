using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

/// <summary>Plants decoys that draw mobs and then burst: the first at the hero's feet, the others anywhere in view.</summary>
public class ShroomSkill : PerkSkill
{
    const int UsualMultiplier = 2;

    int m_Standing;

    int MaxShroom => Stat.projectileCount * TunedCount("max_shroom_multiplier", UsualMultiplier);

    public override void StopSkill()
    {
        base.StopSkill();
        m_Standing = 0;
    }

    /// <summary>One of its decoys has burst.</summary>
    public virtual void OnEndShroom(Vector2 at) => m_Standing = Math.Max(0, m_Standing - 1);

    protected override bool TakeAim(int index) => m_Standing < MaxShroom;

    protected override void Fire(int index)
    {
        var spot = index == 0 ? m_Hero.Position : WithinWalls(InGameManager.GetPointInsideCamera());
        if (Spawn<Shroom>(spot, 1) is not { } decoy) return;

        decoy.Reach(Size);
        decoy.Deploy(this, health: Stat.hpRatio * Gear.m_HP, Duration);
        m_Standing++;
    }
}
