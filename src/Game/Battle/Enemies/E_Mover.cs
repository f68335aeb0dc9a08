using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that walks toward its target and hurts by touch; left far behind, it is brought back near the hero.</summary>
public class E_Mover : EnemyController
{
    float m_SinceLook;

    /// <summary>How many times its own speed it goes at now.</summary>
    protected virtual float Pace => 1;

    protected bool IsChaser => m_ZombieData.m_EnemyMoveType == ZombieModel.EnemyMoveType.Chase;

    public override void ResetData()
    {
        base.ResetData();
        m_SinceLook = 0;
    }

    /// <summary>Sets its course for the target: every so often, or now if forced. A diver keeps its first course.</summary>
    public virtual void UpdateFindTargetAttack(bool force)
    {
        if (!IS_ALIVE || OnFreezing || IS_SLEEPING || !force && !IsTimeToLook()) return;
        if (m_ZombieData.m_EnemyMoveType == ZombieModel.EnemyMoveType.Dive) return;

        DoFindTargetAttack();
        if (LiveTarget is not { } target)
        {
            m_HasTarget = false;
            return;
        }

        // From middle to middle, or a flyer would pass over its prey.
        var way = target.Position - Middle;
        if (way.LengthSquared() > m_SqrMaxDistance) Relocate();
        enemyDirection = way.Normalized();
        if (IsChaser) Face(enemyDirection);
    }

    public virtual void UpdateKeepMoving()
    {
        if (!IS_SLEEPING && CheckCanMove() && !IsStable) m_RigidBody.Velocity = enemyDirection * (m_MoveSpeed * Pace);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        CalcMaxDistance();
    }

    protected override void UpdateAI() => UpdateFindTargetAttack(false);

    protected override void UpdateAIMoving() => UpdateKeepMoving();

    protected bool IsTimeToLook()
    {
        m_SinceLook += Clock.Delta;
        if (m_SinceLook < m_ZombieData.m_TimeUpdate) return false;
        m_SinceLook = 0;
        return true;
    }

    void Relocate()
    {
        if (GameDataManager.getInstance().m_GameplayType == PlayType.Defense || m_ZombieData.m_EnemyRank == EnemyRank.Boss) return;
        if (InGameManager.Battle is { } battle && battle.CheckAllowRelocate()) Position = battle.RelocateEnemy(this);
    }
}
