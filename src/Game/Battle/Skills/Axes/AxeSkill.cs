/*
 * Keeps the axes as children of its own object, so that turning the object in Tick carries them
 * all around. UseSkill sets the ring's end and the cooldown, and CreateAxe fills m_ActiveAxe
 * through Fire; the ring counts as out while that list has entries. Tick ends the ring when its
 * time is up, and counts the cooldown down only while the list is empty.
 */
using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A ring of axes that circles the hero for a while; the cooldown starts when it is gone.</summary>
public sealed class AxeSkill : PerkSkill
{
    /// <summary>How fast a duel's ring widens and narrows.</summary>
    const float DuelPace = 3;

    /// <summary>Of the ring, at size 1.</summary>
    public float m_Radius = 3;

    /// <summary>Without it the first ring stays for good.</summary>
    public bool m_LimitedDuration = true;

    readonly List<Axe> m_ActiveAxe = [];
    float m_RingEnds;

    bool IsRingOut => m_ActiveAxe.Count > 0;

    // In a duel the ring runs where the opponent is.
    float RingRadius => m_Hero.m_AIController is not { m_DesiredRange: var farthest } ? Size * m_Radius
        : FindTarget() is { } opponent ? MathF.Min(farthest, Vector2.Distance(Position, opponent.Position)) : farthest;

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        // Gear goes on top of what the base has set, so the base call comes first; negative
        // knockback or size from gear counts as 0.
        Stat.dmgRatio = Grown(Stat.dmgRatio, Gear.m_Stat_Axe_Dmg);
        Stat.knockback += MathF.Max(0, Gear.m_Stat_Axe_Knockback);
        Stat.size += MathF.Max(0, Gear.m_Stat_Axe_Size);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        StopSkill();
        UseSkill();
    }

    public override void LevelUp()
    {
        base.LevelUp();
        RebuildRing();
    }

    public override void OnRangeChanged() => RebuildRing();

    public override void UseSkill()
    {
        if (!MayUse || IsRingOut) return;
        Object.LocalRotation = 0;
        m_RingEnds = Clock.Time + Duration;
        currentCooldown = PerkCooldown;
        SkillSounds.Play(m_Sound);
        CreateAxe();
    }

    public override void StopSkill()
    {
        foreach (var axe in m_ActiveAxe) axe.End();
        m_ActiveAxe.Clear();
    }

    public override void EnterCooldown()
    {
        StopAxe();
        base.EnterCooldown();
    }

    protected override void Fire(int index)
    {
        if (Spawn<Axe>(Position, 0) is not { } axe) return;
        axe.Object.SetParent(Object);
        axe.m_Knockback = Stat.knockback;
        axe.StartAxe(Size);
        m_ActiveAxe.Add(axe);
        Place(index, RingRadius);
    }

    protected override void Tick()
    {
        // Checked before the early return, so a ring runs out on time even while the hero cannot
        // act.
        if (IsRingOut && m_LimitedDuration && Clock.Time >= m_RingEnds) EnterCooldown();
        if (!HeroCanAct || !m_Active) return;

        // Stat.speed is in turns per second: 0.5 turns the ring 180 degrees clockwise each second.
        Object.LocalRotation = Maths.Repeat(Object.LocalRotation - Stat.speed * 360 * Clock.Delta, 360);
        if (m_Hero.m_AIController is not null) FollowOpponent();
        if (!IsRingOut) CountDown();
    }

    /// <summary>The axes shrink away.</summary>
    void StopAxe()
    {
        foreach (var axe in m_ActiveAxe) axe.ShrinkAway();
        // The shrinking axes end themselves; emptying the list at once lets the cooldown run
        // meanwhile.
        m_ActiveAxe.Clear();
    }

    /// <summary>
    /// Swaps the axes for new ones made with the current stats. m_RingEnds stays as it was, so a
    /// rebuild does not prolong the ring.
    /// </summary>
    void RebuildRing()
    {
        if (!IsRingOut) return;
        StopSkill();
        CreateAxe();
    }

    void FollowOpponent()
    {
        float radius = RingRadius;
        for (int index = 0; index < m_ActiveAxe.Count; index++)
            Place(index, Maths.MoveTowards(m_ActiveAxe[index].Object.LocalPosition.Length(), radius, DuelPace * Clock.Delta));
    }

    void Place(int index, float radius) => m_ActiveAxe[index].Object.LocalPosition = InRing(0, index, Stat.projectileCount) * radius;

    void CreateAxe()
    {
        for (int index = 0; index < Stat.projectileCount; index++) Fire(index);
    }
}
