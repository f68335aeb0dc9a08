namespace Gildrun.Battle.Bosses;

/// <summary>The boss plays an attack clip and fires at its event.</summary>
public sealed class ShootingBehavior(BossController boss, string animationName, string eventShootName) : AimingBehavior(boss)
{
    /// <summary>Whether it ends with the last bullet, and not with the clip.</summary>
    public bool waitAfterDoneShooting;

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventShootName);

    protected override IEnumerator<Wait> IPerform()
    {
        if (!waitAfterDoneShooting)
        {
            yield return Play(animationName, eventShootName, OnShootProjectile);
            yield break;
        }
        Figure.Play(animationName).AtSpeed(animationTimeScale);
        yield return Wait.Seconds(TimeOf(animationName, eventShootName) ?? 0);
        OnShootProjectile();
        yield return Wait.For(IAwaitGun());
    }
}
