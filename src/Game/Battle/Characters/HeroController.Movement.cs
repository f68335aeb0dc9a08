using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

// Walking, standing and facing.
public sealed partial class HeroController
{
    const float RegenWhileMovingEvery = 3;
    const float StillSpeed = 0.1f;

    [Child] SceneObject m_MovingDirector = null!;

    /// <summary>Told at each physics step in which he is steered.</summary>
    public Action? m_OnStartMove;

    /// <summary>Told at each physics step in which he is not.</summary>
    public Action? m_OnMoveEnd;
    public Action? m_OnTowardDirectChange;

    float m_CountTimeMoving, m_CountTimeIdle, m_CountTimeDefenseDmg;

    public Body m_RigidBody { get; private set; } = null!;

    /// <summary>His speed with all boosts and slows.</summary>
    public float m_MoveSpeed { get; private set; }

    /// <summary>The way that he last went, of length 1; in a duel, toward his opponent. What he does not aim goes there.</summary>
    public Vector2 m_MoveDirection { get; private set; } = Vector2.UnitX;
    public MoveDirect m_MoveDirect { get; private set; }

    /// <summary>The side that he faces.</summary>
    public MoveDirect m_TowardDirect { get; private set; } = MoveDirect.Right;
    public bool m_OnFreezing { get; private set; }
    public bool m_IsRunning => m_CurrentState == HeroState.Run;

    bool IsSteered => IS_ACTIVE && m_CanControl && !IS_KNOCKING_BACK;

    /// <summary>Walks for one physics step.</summary>
    /// <param name="way">Of length 1 for full speed.</param>
    /// <param name="front">Where he looks and strikes meanwhile, if not along his way.</param>
    public void OnStartMove(Vector2 way, Vector2? front = null)
    {
        if (!IsSteered || !CanAct || m_CurrentState == HeroState.Win) return;
        if (REVERSE_MOVEMENT) way = -way;
        SetFront(front ?? way);
        m_RigidBody.Velocity = LOCK_MOVEMENT ? Vector2.Zero : way * m_MoveSpeed;
        m_CountTimeIdle = m_CountTimeDefenseDmg = 0;
        m_MovingDirector.Rotation = way.Angle();
        m_MovingDirector.Show();
        HandleStateChanged(HeroState.Run);
        UpdateDirectToward();
        m_OnStartMove?.Invoke();
        UseMovingPerks();
    }

    /// <summary>Walks straight to one side for one physics step; without a side, to the one that he faces.</summary>
    public void DoStartControlMove(MoveDirect side) => OnStartMove(new Vector2((int)(side == MoveDirect.None ? m_TowardDirect : side), 0));

    public void OnMoveEnd()
    {
        if (!IsSteered) return;
        m_OnMoveEnd?.Invoke();
        m_CountTimeMoving = 0;
        DoIdle();
        UpdateDirectToward();
    }

    /// <summary>Turns him without a step.</summary>
    public void LookTo(Vector2 direction)
    {
        if (!IsSteered || !CanAct) return;
        SetFront(direction);
        UpdateDirectToward();
    }

    /// <summary>Stops him where he stands.</summary>
    public void DoIdle()
    {
        m_MoveDirect = MoveDirect.None;
        m_RigidBody.Velocity = Vector2.Zero;
        m_MovingDirector.Hide();
        if (m_CurrentState is not (HeroState.Die or HeroState.Win)) HandleStateChanged(HeroState.Idle);
    }

    public void Face(MoveDirect side)
    {
        if (side == MoveDirect.None || side == m_TowardDirect) return;
        m_TowardDirect = side;
        m_SkeletonHolder.LocalScale = new Vector2((int)side, 1);
        m_OnTowardDirectChange?.Invoke();
    }

    public bool CheckIsStandStill() => m_RigidBody.Velocity.Length() <= StillSpeed;

    public void CalcMovingSpeed()
    {
        float speed = m_HeroDataCurrent.m_MoveSpeed;
        if (m_IsHPUpper50) speed *= 1 + m_HeroData.m_SpeedUpHP50;
        if (m_SpeedBoostRadiation) speed += m_HeroData.m_MoveSpeedOnRadiation;
        if (m_SpeedBoostGoldCollect) speed *= 1 + m_HeroData.m_SpeedOnGold;
        if (m_SpeedBoostItem) speed *= 1 + SpeedItemBonus;
        if (m_IsSlowedDown) speed *= 1 - Tuning.CF_HERO_DECREASE_SPEED_ICE;
        m_MoveSpeed = speed;
    }

    public void SetRigidbodyStatic() => m_RigidBody.IsStatic = true;

    public void SetRigidbodyDynamic() => m_RigidBody.IsStatic = LOCK_MOVEMENT;

    /// <summary>Holds him still in mid-stride. A second freeze does not lengthen the first.</summary>
    public void StartFreezing(float time)
    {
        if (m_OnFreezing || IsDead) return;
        m_OnFreezing = true;
        m_SkeletonAnim.Speed = 0;
        m_RigidBody.Velocity = Vector2.Zero;
        m_RigidBody.Sleep();
        After(nameof(EndFreezing), time, EndFreezing);
    }

    public void EndFreezing()
    {
        CancelCalls(nameof(EndFreezing));
        m_OnFreezing = false;
        m_SkeletonAnim.Speed = 1;
        m_RigidBody.Wake();
    }

    void SetFront(Vector2 direction)
    {
        m_MoveDirect = direction.X > 0 ? MoveDirect.Right : MoveDirect.Left;
        m_MoveDirection = direction.Normalized();
    }

    void UpdateDirectToward()
    {
        if (!m_CanControl || m_OnAimCD) return;
        var watched = LiveTarget ?? BossOutOfReach;
        Face(watched is null ? m_MoveDirect : watched.Position.X > Position.X ? MoveDirect.Right : MoveDirect.Left);
    }

    void UseMovingPerks()
    {
        if (m_HeroData.m_RadiationOnMove) m_SkillsController.Trigger(EquipmentPerkSkill.RadiationMove, Position);
        if (m_HeroData.m_RegenWhileMoving <= 0) return;
        m_CountTimeMoving += Clock.PhysicsStep;
        if (m_CountTimeMoving < RegenWhileMovingEvery) return;
        m_CountTimeMoving = 0;
        HealHeroRatio(m_HeroData.m_RegenWhileMoving, showText: true);
    }

    // Some defence runs punish standing still.
    void UpdateCountIdleTime()
    {
        if (m_CurrentState != HeroState.Idle) return;
        m_CountTimeIdle += Clock.Delta;
        if (!InGameManager.IS_DEFENSE_IDLE_HP_LOSS || RunData.m_GameplayType != PlayType.Defense) return;
        if (m_CountTimeIdle < Tuning.CF_DEFENSE_IDLE_MAX_TIME) return;
        m_CountTimeDefenseDmg += Clock.Delta;
        if (m_CountTimeDefenseDmg < Tuning.CF_DEFENSE_IDLE_DMG_TIME) return;
        m_CountTimeDefenseDmg = 0;
        float damage = m_HeroData.m_HP * Tuning.CF_DEFENSE_IDLE_DMG_RATIO;
        if (m_HeroDataCurrent.m_HP >= damage || Tuning.CF_DEFENSE_IDLE_LOWER_HP_KILL) DoHitted(damage);
    }
}
