namespace Gildrun.Battle.Bosses.Behaviours.Shots;

/// <summary>The boss hovers, looping a clip, until its volley is over.</summary>
public sealed class BeeShootingBehavior(BossController boss, string animationName) : DragonShoot(boss, animationName)
{
    protected override IEnumerator<Wait> IPerform() => IAwaitGun();
}
