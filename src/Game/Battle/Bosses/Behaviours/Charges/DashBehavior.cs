using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>A straight run at a multiple of the boss's speed, in which its touch hurts more and it may fire at even steps.</summary>
public abstract class DashBehavior(BossController boss, float speedModifier) : BossBehavior(boss)
{
    /// <summary>Even a boss that can hardly walk comes to the end of its run.</summary>
    const float SlowestRun = 1;

    /// <summary>The hero withstands a whole crowd. A running boss weighs this many of him, and so shoves him out of its way.</summary>
    const float HeroesOfWeight = 4;

    public float rangePunching = 10;
    public float punchDmgModifier = 2;

    public Action? OnPunch, OnShoot, OnEndPunch;

    float m_OriginalTouchDMG = 1;
    float m_OwnMass;

    public bool isPunching { get; private set; }

    /// <summary>Whether a wall ends the run; else the boss scrapes along it.</summary>
    public bool StopsAtWalls { get; init; }

    protected float SpeedModifier => speedModifier;

    /// <summary>The length of way between two shots.</summary>
    protected virtual float ShootEvery => float.PositiveInfinity;

    public override void FixedTick() => m_Boss.Drive(m_Boss.enemyDirection, isPunching ? speedModifier : 0);

    public override void OnHitWall()
    {
        if (StopsAtWalls) Crash();
    }

    /// <summary>Ends the run that is under way.</summary>
    public void EndPunchImmediate()
    {
        if (!isPunching) return;
        isPunching = false;
        m_Boss.Stand();
        m_Boss.m_Signs.HideDust();
        m_Boss.m_ZombieDamBox?.SetDmgTouchModifier(m_OriginalTouchDMG);
        m_Boss.m_RigidBody.Mass = m_OwnMass;
    }

    protected override void TidyUp() => EndPunchImmediate();

    protected IEnumerator<Wait> IRun()
    {
        Punch();
        float speed = MathF.Max(SlowestRun, m_Boss.m_MoveSpeed * speedModifier);
        for (float way = 0, nextShot = 0; way < rangePunching && isPunching; way += speed * Clock.Delta)
        {
            if (way >= nextShot)
            {
                nextShot += ShootEvery;
                OnShoot?.Invoke();
            }
            yield return Wait.NextFrame;
        }
        EndPunchImmediate();
        OnEndPunch?.Invoke();
    }

    void Crash()
    {
        if (!isPunching) return;
        EndPunchImmediate();
        m_Boss.m_Signs.Slam(m_Boss.Position + m_Boss.enemyDirection / 2);
    }

    void Punch()
    {
        isPunching = true;
        m_Boss.m_CurrentState = ZombieState.Run;
        m_OwnMass = m_Boss.m_RigidBody.Mass;
        if (m_Boss.m_Hero is { } hero) m_Boss.m_RigidBody.Mass = hero.m_RigidBody.Mass * HeroesOfWeight;
        if (m_Boss.m_ZombieDamBox is { } touch)
        {
            m_OriginalTouchDMG = touch.m_DmgTouchModifier;
            touch.SetDmgTouchModifier(punchDmgModifier);
        }
        m_Boss.m_Signs.ShowDust(m_Boss.enemyDirection);
        BossSounds.Charge();
        OnPunch?.Invoke();
    }
}
