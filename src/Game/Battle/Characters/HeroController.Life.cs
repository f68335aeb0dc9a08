using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Services;

namespace Gildrun.Battle.Characters;

// Immortality, death and coming back.
public sealed partial class HeroController
{
    const float LongestImmortality = 3;
    const float NearlySpent = 0.5f;

    [Child] HeroReviveFX m_HeroReviveFX = null!;

    public Action<HeroController>? m_OnHeroDie;

    float m_ImmortalFor, m_ImmortalSince;

    public bool IS_IMMORTAL => CAN_NOT_DIE || m_ImmortalFor > 0;

    /// <summary>A skill holds him immortal until it lets go, whatever shorter spells begin or end meanwhile.</summary>
    public bool CAN_NOT_DIE
    {
        get;
        set
        {
            field = value;
            TellEnemies();
        }
    }

    public bool m_WaitRespawn { get; private set; }
    public Vector2 m_RespawnPos { get; private set; }

    public void DoImmortal(float time)
    {
        m_ImmortalFor = MathF.Min(time, LongestImmortality);
        m_ImmortalSince = 0;
        TellEnemies();
    }

    public void DoEndImmortal()
    {
        DoImmortal(0);
        m_HeroReviveFX.HideReviveFX();
    }

    public void DoDie()
    {
        if (m_CurrentState is HeroState.Die or HeroState.Win) return;
        IS_ALIVE = CAN_FOCUS = CAN_NOT_DIE = false;
        m_RespawnPos = Position;
        m_WaitRespawn = false;
        m_SkeletonHolder.Show();
        m_SkillsController.DeactiveSkill();
        StopControl();
        EndAllThatLasts();
        InGameManager.DoSlowMotionEnd();
        m_RigidBody.Simulated = false;
        HandleStateChanged(HeroState.Die);
        SoundConfig.getInstance().PlaySoundHeroDie();
        Vibrate(DeathRumble);

        m_OnHeroDie?.Invoke(this);
        if (InGameManager.Battle is { } battle) QLGameLog.LogHeroDie(battle.m_CurMission, RoomHealth);
        InGameManager.ShakeCamSmall();
    }

    /// <summary>Where he comes back after a fall or a revive; dying stores the place of death.</summary>
    public void SetRespawnPos(Vector2 position) => m_RespawnPos = position;

    /// <summary>Takes him off the field, and brings him back after a while.</summary>
    /// <param name="force">A revive: it raises a dead hero, whose HP the caller has set.</param>
    public void DoRespawn(float timeWait, bool force, bool autoRevive)
    {
        if (IsDead && !force) return;
        m_CurrentState = HeroState.None;
        m_SkeletonAnim.Rest();
        SetAnimPose();
        StopControl();
        m_WaitRespawn = true;
        m_RigidBody.Simulated = false;
        m_SkeletonHolder.Hide();
        if (force)
        {
            DoImmortal(LongestImmortality);
            Messages.Post(NotificationKey.OnHeroRevive, this);
        }
        m_CharacterAlignmentManager.SetBuffOnTakingControl();
        CancelCalls(nameof(DoRespawnEnd));
        After(nameof(DoRespawnEnd), timeWait, () => DoRespawnEnd(autoRevive));
    }

    public void DoRespawnEnd(bool autoRevive)
    {
        CancelCalls(nameof(DoRespawnEnd));
        m_WaitRespawn = false;
        m_RigidBody.Simulated = true;
        Position = m_RespawnPos;
        Messages.Post(NotificationKey.OnHeroRespawn, this);
        StartControl(resetState: true);
        if (!InGameManager.IsPVP()) InGameManager.Battle?.UseBombWhenRevive();
        m_SkillsController.ReActivateSkill();
        ResetBuff();
        DoImmortal(LongestImmortality);
        m_HeroReviveFX.ShowReviveFX(autoRevive, LongestImmortality);
    }

    // Routines and delayed calls go too, so each state that one of them would have ended is ended here.
    void EndAllThatLasts()
    {
        StopRoutines();
        CancelCalls();
        DoEndKnockback();
        SetCanHitted();
        DoBlindEnd();
        DoSleepEnd();
        EndFreezing();
        RemoveListDamFX();
        m_CharacterAlignmentManager.ClearAllBuff();
        EndTimedBoosts();
        EndAiming(delayBeforeDefaultAim: false);
        DoEndImmortal();
    }

    void TellEnemies() => m_ZombieTargetAttack.CAN_ATTACK = IS_ALIVE && m_CanHitted && !IS_IMMORTAL;

    void CountImmortality()
    {
        if (m_ImmortalFor <= 0) return;
        m_ImmortalSince += Clock.Delta;
        m_ImmortalFor -= Clock.Delta;
        if (m_ImmortalFor <= 0) DoEndImmortal();
    }

    void EndNearlySpentImmortality()
    {
        if (m_ImmortalFor > 0 && LongestImmortality - m_ImmortalSince <= NearlySpent) DoEndImmortal();
    }
}
