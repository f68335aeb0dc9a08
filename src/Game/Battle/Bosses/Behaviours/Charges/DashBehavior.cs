using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>A straight run at a multiple of the boss's speed, in which its touch hurts more and it may fire at even steps.</summary>
public abstract class DashBehavior(BossController boss, float speedModifier) : BossBehavior(boss)
{
    /// <summary>Even a boss that can hardly walk comes to the end of its run.</summary>
    const float SlowestRun = 1;

    public float rangePunching = 10;
    public float punchDmgModifier = 2;

    public Action? OnPunch, OnShoot, OnEndPunch;

    float m_OriginalTouchDMG = 1;
    Collider? m_RunOver;

    public bool isPunching { get; private set; }

    /// <summary>Whether a wall ends the run; else the boss scrapes along it.</summary>
    public bool StopsAtWalls { get; init; }

    protected float SpeedModifier => speedModifier;

    /// <summary>The length of way between two shots.</summary>
    protected virtual float ShootEvery => float.PositiveInfinity;

    /// <summary>The hero gives way to nobody: a run that has struck him passes through him, or it would grind him down.</summary>
    protected virtual bool SparesHero => true;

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
        m_Boss.m_ZombieDamBox?.m_DmgTouchModifier = m_OriginalTouchDMG;
        m_Boss.m_ZombieDamBox?.m_OnHitHero -= OnHitHero;
        if (m_RunOver != null) m_Boss.m_Collider.Ignore(m_RunOver, false);
        m_RunOver = null;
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

    void OnHitHero(float damage)
    {
        if (!SparesHero || m_Boss.m_Hero?.Get<Collider>() is not { } hero) return;

        m_Boss.m_Collider.Ignore(m_RunOver = hero);
        m_Boss.m_ZombieDamBox?.ResetData();
        m_Boss.m_Signs.Slam(hero.Position);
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
        if (m_Boss.m_ZombieDamBox is { } touch)
        {
            m_OriginalTouchDMG = touch.m_DmgTouchModifier;
            touch.m_DmgTouchModifier = punchDmgModifier;
            touch.m_OnHitHero += OnHitHero;
        }
        m_Boss.m_Signs.ShowDust(m_Boss.enemyDirection);
        BossSounds.Charge();
        OnPunch?.Invoke();
    }
}
