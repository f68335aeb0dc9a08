namespace Gildrun.Battle.Bosses;

/// <summary>The boss throws several times in a row, all at one pace.</summary>
public sealed class FlowerBoomerangShoot : RepeatedShootingBehavior
{
    public FlowerBoomerangShoot(BossController boss, string animationName, string eventShootName, int times)
        : base(boss, animationName, eventShootName)
    {
        totalAttackTimes = times;
        isDoLastHit = false;
    }
}
