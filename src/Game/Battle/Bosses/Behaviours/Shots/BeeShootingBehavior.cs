namespace Gildrun.Battle.Bosses;

/// <summary>The boss hovers, looping a clip, until its time is up or, if asked, until its volley is over.</summary>
public sealed class BeeShootingBehavior(BossController boss, string animationName) : DragonShoot(boss, animationName)
{
    public bool waitAfterDoneShooting;

    protected override IEnumerator<Wait>? IPerform() => waitAfterDoneShooting ? IAwaitGun() : null;
}
