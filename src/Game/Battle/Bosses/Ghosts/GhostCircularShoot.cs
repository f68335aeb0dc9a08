namespace Gildrun.Battle.Bosses;

/// <summary>The boss stands for as long as a long volley lasts, once its gun is free for it.</summary>
public sealed class GhostCircularShoot(BossController boss) : AimingBehavior(boss)
{
    protected override IEnumerator<Wait> IPerform()
    {
        yield return Wait.For(IAwaitGun());
        OnShootProjectile();
        yield return Wait.For(IAwaitGun());
    }
}
