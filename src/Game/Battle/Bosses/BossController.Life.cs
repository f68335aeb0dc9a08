using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

// Arriving, taking hits and dying.
public abstract partial class BossController
{
    /// <summary>The golden angle: each number lands as far as it can from the last few.</summary>
    const float NumberTurn = 137.5f;
    static readonly Vector2 s_NumberRound = new(0.36f, 0.24f);

    float m_NumberAngle;

    public override void ResetData()
    {
        StopFighting();
        m_PreviousSkill = null;
        IS_APPEAR_FINISH = false;
        base.ResetData();
        SetColliders(false);
    }

    public override void DoAppear(float delay = 0)
    {
        WaitInTheWings();
        Run(IArrive(delay));
    }

    public override void OnAppearFinish()
    {
        base.OnAppearFinish();
        IS_APPEAR_FINISH = true;
        UpdateFindTargetAttack(force: true);
        ToNextBehavior();
    }

    /// <summary>Nothing freezes a boss.</summary>
    public override void StartFreezing(float timeFreeze) { }

    public override bool DoHitted(
        in DamModel damModel, Action<EnemyController>? onDeath = null, Action<EnemyController>? onDisappear = null)
    {
        if (!CAN_FOCUS || !Accepts(damModel)) return false;
        float before = m_HP;
        TakeDamage(damModel);
        m_HP = MathF.Max(0, m_HP);
        m_OnHPUpdated?.Invoke(before - m_HP);
        if (SuffersEffects) ApplyHarmfulEffect(damModel.m_DamEffect);
        if (m_HP <= 0 && !RisesAgain()) DieOf(damModel, onDeath, onDisappear);
        m_OnHitted?.Invoke(this);
        return true;
    }

    public override void DoDie(float dam, DamType damType, bool animDie)
    {
        if (!IS_ALIVE) return;
        Withdraw();
        InGameManager.ShakeCamBig();
        base.DoDie(dam, damType, animDie);
    }

    public override void Expire(bool animDie)
    {
        if (IS_ALIVE) Withdraw();
        base.Expire(animDie);
    }

    /// <summary>Whether it burns, and suffers whatever else comes with a hit.</summary>
    protected virtual bool SuffersEffects => true;

    /// <summary>Its health is gone: answers whether it fights on.</summary>
    protected virtual bool RisesAgain() => false;

    protected override void PlaySoundDie() => SoundConfig.getInstance().PlaySoundBossDie();

    protected override void PlayLiving() => Loop(GetAnimIdle());

    /// <summary>A boss is under fire all the time, and must not turn into a white blot.</summary>
    protected override float FlashStrength => 0.35f;

    // All over its body: over its head they would pile up, and hide the mark that tells of an attack.
    protected override Vector2 NextNumberPlace()
    {
        m_NumberAngle = (m_NumberAngle + NumberTurn) % 360;
        return Position + (Middle - Position) / 2 + Maths.Direction(m_NumberAngle) * s_NumberRound * Height;
    }

    protected override void OnDisable()
    {
        StopFighting();
        base.OnDisable();
    }

    IEnumerator<Wait> IArrive(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        yield return Wait.Seconds(m_Signs.PlayAppearAnim());
        m_Signs.Slam(Position, heavy: true);
        Appear();
    }

    // Health that no hit took must leave the bar too, which it may share with another boss.
    void Withdraw()
    {
        if (m_HP > 0) m_OnHPUpdated?.Invoke(m_HP);
        m_HP = 0;
        StopFighting();
        foreach (var behavior in m_Behaviors) behavior.OnBossGone();
    }

    void StopFighting()
    {
        DropBehavior();
        StopRoutines();
        m_Signs.HideAll();
        m_Attacking = m_IsShooting = false;
    }
}
