namespace Gildrun.Battle.Bosses;

/// <summary>The charge of a boss without clips for one: it stands to aim, and runs as it walks, only faster.</summary>
public class PunchTowardBehaviorTemp(BossController boss, float punchSpeedModifier) : ChargeBehavior(boss, punchSpeedModifier)
{
    protected override float PoseToAim()
    {
        m_Boss.DoIdle(true);
        return base.PoseToAim();
    }

    protected override void PoseToRun() => m_Boss.DoAnimMove(SpeedModifier);

    protected override float PoseToRecover()
    {
        m_Boss.DoIdle(true);
        return base.PoseToRecover();
    }
}
