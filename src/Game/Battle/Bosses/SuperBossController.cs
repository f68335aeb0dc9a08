using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>A boss that waits in plain view until the battle wakes it, and in survival rises again, stronger, while it has lives.</summary>
public abstract class SuperBossController : BossController
{
    public bool m_IsSurvival, m_IsInfiniteLife;
    public int m_Lives = 1;

    /// <summary>The share of its first stats that each death adds.</summary>
    public float m_StatIncrease = 0.05f;

    public int m_DiedTime { get; private set; }

    protected override bool SuffersEffects => false;

    public override void ResetData()
    {
        base.ResetData();
        m_IsSurvival = false;
        m_DiedTime = 0;
        CAN_FOCUS = false;
    }

    public override void DoAppear(float delay = 0)
    {
        WaitInTheWings();
        if (delay > 0) After(nameof(Appear), delay, Appear);
        else Appear();
    }

    public override void TriggerAnimAppearFinish()
    {
        if (IsDying) return;
        IS_ALIVE = IS_APPEAR_FINISH = true;
        ShowShadow();
        DoIdle(true);
        Announce(NotificationKey.OnEnemyAppear);
        CalcMaxDistance();

        // A wave wakes it at once, which may be before it has appeared.
        if (CAN_FOCUS) DoActive();
    }

    public override void DoActive()
    {
        base.DoActive();
        if (!IS_ALIVE || CAN_MOVE) return;
        CAN_MOVE = m_RigidBody.Simulated = true;
        SetColliders(true);
        UpdateFindTargetAttack(force: true);
        OnActive();
    }

    protected virtual void OnActive() => ToNextBehavior();

    protected virtual void Revitalize()
    {
        float scale = 1 + m_StatIncrease * m_DiedTime;
        m_HP = m_HP_Original = m_ZombieData.m_HP * scale;
        m_DMGShoot = m_DMGShoot_Original = m_ZombieData.m_DamShot * scale;
        m_DMGMelee = m_DMGMelee_Original = m_ZombieData.m_DamMelee * scale;
        m_MoveSpeed = m_MoveSpeed_Original = m_ZombieData.m_MoveSpeed * scale;
    }

    protected override bool RisesAgain()
    {
        var centre = IngameNotificationCenter.DefaultCenter;
        m_DiedTime++;
        centre.PostNotification(NotificationKey.OnBossLoseLife);
        if (!m_IsSurvival || m_DiedTime >= m_Lives && !m_IsInfiniteLife) return false;

        Revitalize();
        centre.PostNotification(NotificationKey.OnChangeHPBar);
        centre.PostNotification(NotificationKey.OnRefillHPBar);
        return true;
    }
}
