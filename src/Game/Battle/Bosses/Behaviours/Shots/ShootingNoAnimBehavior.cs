namespace Gildrun.Battle.Bosses;

/// <summary>The boss fires at once, and stands until its time is up.</summary>
public class ShootingNoAnimBehavior(BossController boss) : AimingBehavior(boss)
{
    protected override void Begin() => OnShootProjectile();
}
