using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Enemies;

// Whom it goes for, and when.
public partial class EnemyController
{
    public HeroController? m_Hero;
    public ZombieTargetAttack? m_TargetAttack;
    public bool m_HasTarget;

    /// <summary>An attack is under way.</summary>
    public bool m_Attacking;

    /// <summary>Seconds gathered toward the next attack.</summary>
    public float deltaTimeAttack;

    /// <summary>Its target, while that is on the field.</summary>
    public ZombieTargetAttack? LiveTarget => m_TargetAttack is { IsLive: true } target ? target : null;

    public void DoChangeTargetAttack() => InGameManager.ChangeTargetAttack(this);

    public void SetAttackImmediately() => deltaTimeAttack = m_ZombieData.m_CoolDownATK;

    /// <summary>Asks for a target, unless it has one.</summary>
    public virtual void DoFindTargetAttack()
    {
        if (m_HasTarget) return;
        DoChangeTargetAttack();
        m_HasTarget = LiveTarget is not null;
    }

    public void DoTurnTowardTarget()
    {
        if (m_TargetAttack == null) return;
        enemyDirection = (m_TargetAttack.Position - Middle).Normalized();
        Face(enemyDirection);
    }

    public virtual void DoAttack() => BeginAttack();

    public virtual void OnAttackFinish()
    {
        if (IsDying) return;
        m_CurrentState = ZombieState.None;
        m_Attacking = false;
    }

    /// <summary>Turns to the target and starts the cooldown anew; answers whether there is someone to attack.</summary>
    protected bool BeginAttack()
    {
        if (IsDying || IS_SLEEPING) return false;
        DoTurnTowardTarget();
        deltaTimeAttack = 0;
        if (!CAN_MOVE || !IS_ALIVE || m_TargetAttack == null) return false;
        m_CurrentState = ZombieState.Attack;
        m_ZombieDamBox?.ResetData();
        return true;
    }

    /// <summary>Gathers the frame's time, and attacks when the cooldown is over and no attack is under way.</summary>
    protected void AIUpdateAttack()
    {
        if (m_ZombieData.m_CoolDownATK <= 0 || !CheckCanMove()) return;
        deltaTimeAttack += Clock.Delta;
        if (deltaTimeAttack >= m_ZombieData.m_CoolDownATK && !m_Attacking && !OnFreezing) DoAttack();
    }

    void ResetAttack()
    {
        m_Attacking = m_HasTarget = false;
        deltaTimeAttack = 0;
        m_ZombieDamBox?.ResetData();
    }
}
