namespace Gildrun.Battle.Bosses;

/// <summary>A charge with three clips that fires after each stretch of its way.</summary>
public sealed class PunchTowardAndShootWithAnimBehavior(
    BossController boss, string animationName, float punchSpeedModifier, float shootIntervals)
    : PunchTowardBehavior(boss, animationName, punchSpeedModifier)
{
    protected override float ShootEvery => shootIntervals;
}
