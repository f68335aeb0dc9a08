namespace Gildrun.Battle.Bosses;

/// <summary>The boss plays an attack clip several times and fires with each; a slow, heavy one may come last.</summary>
public abstract class RepeatedShootingBehavior(BossController boss, string animationName, string eventShootName) : AimingBehavior(boss)
{
    const float LastHitPace = 0.5f;

    public int totalAttackTimes = 2;
    public bool isDoLastHit = true;

    /// <summary>What the heavy one fires.</summary>
    public Action? OnLastShoot;

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventShootName);

    protected virtual void Shoot() => OnShootProjectile();

    protected virtual void ShootLast()
    {
        m_Boss.m_Signs.HideCircle();
        OnLastShoot?.Invoke();
    }

    protected override IEnumerator<Wait> IPerform()
    {
        for (int shot = 0; shot < totalAttackTimes; shot++) yield return Play(animationName, eventShootName, Shoot);
        if (isDoLastHit) yield return DoLastHitAttack();
    }

    protected override void TidyUp() => m_Boss.m_Signs.HideCircle();

    Wait DoLastHitAttack()
    {
        BossSounds.WindUp();
        m_Boss.m_Signs.ShowCircle(TimeOf(animationName, eventShootName) / LastHitPace ?? 0);
        return Play(animationName, eventShootName, ShootLast, LastHitPace);
    }
}
