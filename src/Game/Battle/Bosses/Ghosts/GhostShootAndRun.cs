namespace Gildrun.Battle.Bosses;

/// <summary>A charge without clips that fires several times on its way.</summary>
public sealed class GhostShootAndRun(BossController boss, float punchSpeedModifier) : PunchTowardBehaviorTemp(boss, punchSpeedModifier)
{
    public int shootTimes = 5;

    protected override float ShootEvery => rangePunching / shootTimes;
}
