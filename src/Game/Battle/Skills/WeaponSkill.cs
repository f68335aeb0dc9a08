using Gildrun.Battle.Characters;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>
/// The skill of the weapon in the hero's hand. Its cooldown starts when the attack is over, fills the bar under the hero, and stands
/// still while the weapon is locked.
/// </summary>
public abstract class WeaponSkill : PerkSkill
{
    const float SecondsToWonder = 2, FollowedSeconds = 0.5f;

    /// <summary>The weapon that an evolved form puts into the hero's hand.</summary>
    public WeaponArt? m_WeaponArt;

    /// <summary>Whether the hero points it where he walks, instead of at his target.</summary>
    public bool m_ManualAim;

    public bool m_ShowsCooldownBar = true;

    float m_CooldownLength;
    float? m_OutOfReachSince;
    bool m_TellsOfReach;

    /// <summary>An attack is going on.</summary>
    public bool m_IsUsingSkill { get; private set; }

    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        if (Gear.m_WeaponDmgX2) Stat.dmgRatio *= 2;
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        CutAttackShort();
    }

    public sealed override void UseSkill()
    {
        if (!MayUse || m_IsUsingSkill || !m_Hero.IS_ALIVE) return;
        m_IsUsingSkill = true;
        Run(IAttack());
    }

    public override void StopSkill()
    {
        CutAttackShort();
        if (m_Hero != null) m_Hero.EndAiming(false);
    }

    public override void EnterCooldown()
    {
        currentCooldown = m_CooldownLength = WeaponCooldown;
        m_IsUsingSkill = false;
    }

    protected override void LoadConfig()
    {
        m_Hero.m_AutoAim = !m_ManualAim;
        m_Hero.m_ManualAim = m_ManualAim;
        m_Hero.m_CooldownBar?.SetActive(m_ShowsCooldownBar);
        m_Hero.m_EquipManager.Hold(m_WeaponArt);
    }

    /// <summary>As <see cref="TurnToTarget"/>, but answers the angle to it.</summary>
    protected float? AimAtTarget() => TurnToTarget() is { } target ? (Foes.MiddleOf(target) - Chest).Angle() : null;

    /// <summary>Turns the hero to the nearest target and answers it; without one he lowers his weapon.</summary>
    protected CharacterBase? TurnToTarget()
    {
        if (FindTarget() is not { } target)
        {
            m_Hero.EndAiming(false);
            TellOfReach();
            return null;
        }
        if (m_TellsOfReach) m_Hero.EndTextBubbleTutorial(TutorialItem.Reach, FollowedSeconds);
        m_TellsOfReach = false;
        m_OutOfReachSince = null;
        m_Hero.SetTargetAim(Foes.HitBoxOf(target));
        return target;
    }

    /// <summary>
    /// Some shots, the first at once, that do not hold up the cooldown: they go on after the attack, until the skill is stopped.
    /// A hero who is dead or frozen loses them.
    /// </summary>
    protected void FollowUp(int count, float spacing, Action<int> shoot) => Run(IFollowUp(count, spacing, shoot));

    protected override void Tick()
    {
        if (m_Hero.m_OnFreezing) return;

        // An attack that death cut short must not block the weapon after a revive.
        if (!m_Hero.IS_ALIVE) CutAttackShort();
        if (!m_Hero.IS_ALIVE || !m_Active || m_Hero.LOCK_WEAPON || m_IsUsingSkill) return;

        CountDown();
        m_Hero.m_CooldownBar?.SetValue(m_CooldownLength > 0 ? 1 - currentCooldown / m_CooldownLength : 1);
    }

    // A boss beyond the weapon's reach, but in view, looks as if nothing could hurt him.
    void TellOfReach()
    {
        if (Foes.Nearest(m_Hero, m_Hero.Position, float.MaxValue) is not { } foe || !Foes.IsBoss(foe)) return;

        m_OutOfReachSince ??= Clock.Time;
        if (Clock.Time >= m_OutOfReachSince + SecondsToWonder) m_TellsOfReach |= m_Hero.Teach(TutorialItem.Reach);
    }

    void CutAttackShort()
    {
        StopRoutines();
        m_IsUsingSkill = false;
    }

    IEnumerator<Wait> IFollowUp(int count, float spacing, Action<int> shoot)
    {
        for (int index = 0; index < count; index++)
        {
            if (HeroCanAct) shoot(index);
            yield return Wait.Seconds(spacing);
        }
    }

    IEnumerator<Wait> IAttack()
    {
        if (HeroCanAct) yield return Wait.For(IVolley());
        EnterCooldown();
    }
}
