using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>
/// A dragon that leans in over the edge of a court and never moves. It wakes with a roar, goes through its attacks in a fixed order,
/// and by the clock falls into a rage and makes its ultimate attack.
/// </summary>
public abstract partial class GreatDragonBoss : SuperBossController
{
    protected const string RoarClip = "skill_3", ShootClip = "skill_2";

    const float PauseSeconds = 1, PauseAfterRoar = 2;

    public float m_RoarTime = 3;
    public EnemyNameCode m_EnemyToSummon = EnemyNameCode.act7_minidragon;
    public int m_SummonCount = 10, m_MeteorCount = 5;
    public float m_UltimateMaxCD = 50;

    [Child] SceneObject m_BottomLeftMeleeDetector = null!;
    [Child] SceneObject m_TopRightMeleeDetector = null!;

    GreatDragonRoarBehavior m_RoarBehavior = null!;
    IdleBehavior m_IdleBehaviorAfterRoar = null!;

    /// <summary>Its attacks in their order. The first is the claw, which is left out unless the hero is near.</summary>
    BossBehavior[] m_Cycle = [];

    public bool m_IsActive { get; private set; }

    /// <summary>Its place in the order of attacks; one counter serves the usual order and that of the rage.</summary>
    public int m_SkillCounter { get; protected set; }

    /// <summary>It runs on from one life in the pool to the next.</summary>
    public float m_CurrentUltimateCD { get; private set; }

    protected override string FireBone => "fire_point";

    protected virtual bool ClocksRun => m_IsActive;

    protected virtual bool CanBeginUltimate => true;

    public override void ResetData()
    {
        base.ResetData();
        m_SkillCounter = 0;
        m_IsActive = false;
        ForgetRage();
    }

    public bool CheckHeroInMeleeRange()
    {
        var reach = new Area(m_BottomLeftMeleeDetector.Position, m_TopRightMeleeDetector.Position);
        foreach (var collider in Physics.OverlapBox(reach.Center, reach.Size, 0, Layer.HeroHitBox))
        {
            if (Victims.HeroOf(collider) is not null) return true;
        }
        return false;
    }

    protected abstract void DoUltimate();

    protected override void OnCreate()
    {
        base.OnCreate();
        m_RigidBody.FreezePosition = true;
    }

    protected override BossRotation BuildRotation()
    {
        m_RoarBehavior = new(this, RoarClip, m_RoarTime);
        var pause = new IdleBehavior(this);
        m_IdleBehaviorAfterRoar = new(this);
        m_Cycle =
        [
            new GreatDragonClawBehavior(this, "skill_1", "skill_1", m_DragonClaw),
            new ShootingBehavior(this, ShootClip, ShootClip),
            new GreatDragonBreathBehavior(this, RoarClip, m_FlameDuration + 2 * m_FlameDelay) { OnBreath = SpawnBreath },
            Meteors(batches: 1),
            new Bat3Summon(this, m_EnemyToSummon, m_SummonCount, "skill_5", "skill_5"),
        ];
        BuildRage();
        return new() { Opening = m_RoarBehavior, Move = pause.For(PauseSeconds), RaisesAlarm = false };
    }

    protected override void OnActive()
    {
        CAN_GET_DAM = CAN_HITTED = false;
        m_IsActive = true;
        m_CurrentState = ZombieState.Appear;
        base.OnActive();
        Run(ArenaPoints.IWaves(this, m_DragonTalentSpawnCount, int.MaxValue, m_DragonTalentIntervals, SpawnWarning));
    }

    protected override void UpdateAI()
    {
        if (ClocksRun) CountClocks();
        base.UpdateAI();
    }

    protected sealed override BossStep ChooseAfter(BossBehavior? previous)
    {
        if (previous == m_RoarBehavior)
        {
            CAN_GET_DAM = CAN_HITTED = true;
            return m_IdleBehaviorAfterRoar.For(PauseAfterRoar);
        }
        if (previous != Rotation.Move.Behavior) return base.ChooseAfter(previous);

        m_CurrentState = ZombieState.Attack;
        return m_Rage ? NextOf(m_RageCycle) : ChooseOutsideRage();
    }

    protected virtual BossBehavior ChooseOutsideRage()
    {
        if (m_CurrentRageCD >= m_RageMaxCD)
        {
            m_SkillCounter = 0;
            return m_RageBehavior;
        }
        if (m_SkillCounter >= m_Cycle.Length) m_SkillCounter = 0;
        if (m_SkillCounter == 0 && !CheckHeroInMeleeRange()) m_SkillCounter = 1;
        return NextOf(m_Cycle);
    }

    protected GreatDragonMeteorBehavior Meteors(int batches) =>
        new(this, ShootClip, ShootClip, m_MeteorCount, batches) { OnSpawnMeteor = SpawnMeteor };

    BossBehavior NextOf(BossBehavior[] cycle)
    {
        if (m_SkillCounter >= cycle.Length) m_SkillCounter = 0;
        return cycle[m_SkillCounter++];
    }

    void CountClocks()
    {
        if (!m_Rage) m_CurrentRageCD += Clock.Delta;
        m_CurrentUltimateCD += Clock.Delta;
        if (m_CurrentUltimateCD < m_UltimateMaxCD || !CanBeginUltimate) return;
        DoUltimate();
        m_CurrentUltimateCD = 0;
    }
}
