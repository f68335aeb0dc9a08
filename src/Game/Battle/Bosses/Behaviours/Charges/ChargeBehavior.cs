using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss aims along a lane that follows its target and snaps shut, runs down that lane and recovers; once or more.</summary>
public abstract class ChargeBehavior(BossController boss, float speedModifier) : DashBehavior(boss, speedModifier)
{
    const float UsualRecovery = 1;

    /// <summary>A run faster than this leaves no time to get out of its lane, so the lane stands a moment longer first.</summary>
    const float FastRun = 8, FastRunDelay = 0.45f;

    public int m_PunchTime = 1;
    public Action? OnStartPunch;

    float m_TimeToLock;

    public override void Tick()
    {
        if (m_TimeToLock <= 0) return;
        m_TimeToLock -= Clock.Delta;
        Aim();
    }

    /// <summary>Shows the boss winding up; answers for how many seconds.</summary>
    protected virtual float PoseToAim() => m_Boss.m_Signs.LaneSeconds;

    protected virtual void PoseToRun() { }

    /// <summary>Shows the boss recovering; answers for how many seconds.</summary>
    protected virtual float PoseToRecover() => UsualRecovery;

    protected override IEnumerator<Wait> IPerform()
    {
        for (int punch = 0; punch < m_PunchTime; punch++)
        {
            yield return Wait.Seconds(PreparePunch());
            if (m_Boss.m_MoveSpeed * SpeedModifier > FastRun) yield return Wait.Seconds(FastRunDelay);
            StopAiming();
            PoseToRun();
            m_Boss.m_ZombieDamBox?.m_OnHitHero += TeachToStepAside;
            yield return Wait.For(IRun());
            StopTeaching();
            yield return Wait.Seconds(PoseToRecover());
        }
    }

    protected override void TidyUp()
    {
        base.TidyUp();
        StopAiming();
        StopTeaching();
    }

    float PreparePunch()
    {
        float seconds = PoseToAim();
        m_TimeToLock = m_Boss.m_Signs.ShowLane(m_Boss.Middle, seconds);
        Aim();
        BossSounds.WindUp();
        OnStartPunch?.Invoke();
        return seconds;
    }

    void Aim()
    {
        m_Boss.UpdateFindTargetAttack(force: true);
        m_Boss.m_Signs.PointLane(m_Boss.enemyDirection, rangePunching, m_Boss.m_Collider.Bounds.Width);
    }

    static void TeachToStepAside(float lostHealth) => InGameManager.Hero?.Teach(TutorialItem.Charge);

    void StopTeaching() => m_Boss.m_ZombieDamBox?.m_OnHitHero -= TeachToStepAside;

    void StopAiming()
    {
        m_TimeToLock = 0;
        m_Boss.m_Signs.HideLane();
    }
}
