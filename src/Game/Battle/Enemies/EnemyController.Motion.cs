using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

// Moving, and being pushed, slowed, frozen or put to sleep.
public partial class EnemyController
{
    const float SpeedPerKnockback = 0.9f;
    const float SlowedShare = 0.5f;

    /// <summary>Where it is heading, as a unit vector.</summary>
    public Vector2 enemyDirection;

    float m_KnockbackTime, m_FreezeTime, m_SlowTime;

    public bool OnFreezing { get; private set; }

    /// <summary>How far, squared, it may fall behind its target before it is brought back.</summary>
    protected float m_SqrMaxDistance { get; private set; } = 1;

    protected bool IsStable => m_ZombieData.m_EnemyMoveType == ZombieModel.EnemyMoveType.Stable;

    public void CalcMaxDistance()
    {
        float distance = m_ZombieData.m_SpawnRadius * 2 * GameDataManager.getInstance().m_CameraRatioScale;
        m_SqrMaxDistance = distance * distance;
    }

    public virtual void DoIdle(bool isForce = false)
    {
        if (IsDying) return;
        m_RigidBody.Simulated = true;
        if (!isForce && (!IS_ALIVE || m_CurrentState == ZombieState.Idle)) return;
        IS_MOVING = false;
        m_CurrentState = ZombieState.Idle;
        Halt();
    }

    /// <summary>Whether it may move by itself; ends a knockback that has carried it far enough.</summary>
    public bool CheckCanMove()
    {
        if (IsKnockedFarEnough) DoEndKnockback();
        return CAN_MOVE && !IS_KNOCKING_BACK;
    }

    public virtual void DoKnockBack(float force, Vector2 direction)
    {
        if (IsStable || m_RigidBody.IsStatic || IS_KNOCKING_BACK) return;
        IS_KNOCKING_BACK = true;
        KnockbackStart = Position;
        m_KnockbackTime = WeaponConstants.TIME_KNOCK_BACK;
        m_RigidBody.Velocity = direction.Normalized() * MathF.Min(force * SpeedPerKnockback, m_MaxKnockbackSpeed);
    }

    public void DoEndKnockback()
    {
        IS_KNOCKING_BACK = false;
        m_KnockbackTime = 0;
        Halt();
    }

    public virtual void StartFreezing(float timeFreeze)
    {
        SetFrozen(true);
        m_FreezeTime = MathF.Max(timeFreeze, float.Epsilon);
    }

    public void EndFreezing()
    {
        SetFrozen(false);
        m_FreezeTime = 0;
    }

    /// <summary>Halves its speed for a while; a second call only starts the time anew.</summary>
    public void SlowDown(float timeSlow)
    {
        m_MoveSpeed = m_ZombieData.m_MoveSpeed * SlowedShare;
        m_SlowTime = MathF.Max(timeSlow, float.Epsilon);
    }

    public override void DoSleepStart(float timeSleep)
    {
        if (m_ZombieData.IsBoss() || !IS_ALIVE) return;
        base.DoSleepStart(timeSleep);
        DoIdle(true);
    }

    public override void DoSleepEnd()
    {
        if (!IS_SLEEPING) return;
        base.DoSleepEnd();
        DoIdle(true);
    }

    public override void DoBlindStart(float timeBlind)
    {
        if (m_ZombieData.IsBoss() || !IS_ALIVE) return;
        base.DoBlindStart(timeBlind);
        DoIdle(true);
    }

    protected void Halt() => m_RigidBody.Velocity = Vector2.Zero;

    void SetFrozen(bool frozen)
    {
        OnFreezing = frozen;
        m_SkeletonAnim.Speed = frozen ? 0 : 1;
        m_SkeletonAnim.Color = frozen ? s_FrozenTint : Color.White;

        // What is rooted must not be shoved about by the crowd either.
        m_RigidBody.IsStatic = frozen || IsStable && !m_ZombieData.IsBoss();
    }

    void ResetMotion()
    {
        enemyDirection = Vector2.Zero;
        m_SlowTime = 0;
        EndFreezing();
        DoEndKnockback();
        m_RigidBody.Wake();
    }

    void CountDownMotion()
    {
        if (RunsOut(ref m_FreezeTime)) EndFreezing();
        if (RunsOut(ref m_KnockbackTime)) DoEndKnockback();
        if (RunsOut(ref m_SlowTime)) m_MoveSpeed = m_ZombieData.m_MoveSpeed;

        // Nobody steers it now, and nothing else would stop it.
        if (IS_ALIVE && !IS_KNOCKING_BACK && m_Hero is { IS_ALIVE: false }) Halt();
    }
}
