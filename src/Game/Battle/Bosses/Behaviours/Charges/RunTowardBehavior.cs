/*
 * Loops one clip while the inherited IRun carries the boss until its way is covered or the run is
 * cut short, then rests briefly before it ends.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>The boss runs straight on along its heading, without aiming first.</summary>
public sealed class RunTowardBehavior : DashBehavior
{
    const float Recovery = 0.3f;

    public Action? OnRun, OnEndRun;

    readonly string m_Clip;

    public RunTowardBehavior(BossController boss, string animationName, float moveSpeedModifier) : base(boss, moveSpeedModifier)
    {
        m_Clip = animationName;
        // Replaces the 2 of DashBehavior, which Punch sets as the touch's modifier during the run.
        punchDmgModifier = 1;
    }

    public override IEnumerable<string> Check() => m_Boss.Needs(m_Clip);

    protected override IEnumerator<Wait> IPerform()
    {
        m_Boss.UpdateFindTargetAttack(force: false);
        m_Boss.Loop(m_Clip, animationTimeScale);
        OnRun?.Invoke();
        yield return Wait.For(IRun());
        OnEndRun?.Invoke();
        yield return Wait.Seconds(Recovery);
    }
}
