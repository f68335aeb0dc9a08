/*
 * Holds its boulder in m_RockInstance, which also guards against a second one. Activation spawns
 * it through UseSkill, and level-ups and range changes write into it. StopSkill ends it and clears
 * the field, so that a later activation can spawn anew.
 */
using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Keeps one boulder rolling for the whole battle; a new level changes the one that is there.</summary>
public class MassiveRockSkill : PerkSkill
{
    protected MassiveRock? m_RockInstance { get; private set; }

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.size = Grown(Stat.size, Gear.m_Stat_MassiveRock_Size);
    }

    public override void ActivateSkill()
    {
        // Must come first: it sets m_Active, without which MayUse refuses the spawn.
        base.ActivateSkill();
        if (m_RockInstance != null) m_RockInstance.Position = m_Hero.Position;
        else UseSkill();
    }

    public override void LevelUp()
    {
        base.LevelUp();
        if (m_RockInstance == null) return;
        // The boulder carries its own damage and speed, so new numbers have to be copied into it.
        m_RockInstance.m_DmgRatio = Stat.dmgRatio;
        m_RockInstance.m_RollSpeed = Speed;
        Resize();
    }

    public override void OnRangeChanged() => Resize();

    public override void UseSkill()
    {
        if (MayUse && m_RockInstance == null) Fire(0);
    }

    public override void StopSkill()
    {
        if (m_RockInstance != null) m_RockInstance.End();
        m_RockInstance = null;
    }

    protected override void Fire(int index)
    {
        m_RockInstance = Spawn<MassiveRock>(Chest, Size);
        if (m_RockInstance == null) return;
        // Set before StartMove, which reads it as the starting speed.
        m_RockInstance.m_RollSpeed = Speed;
        m_RockInstance.StartMove(FindTarget() is { } target ? target.Position - m_Hero.Position : Vector2.One);
    }

    void Resize()
    {
        if (m_RockInstance != null) m_RockInstance.Object.LocalScale = new Vector2(Size);
    }
}
