namespace Gildrun.Battle.Bosses;

/// <summary>The boss slams the ground and fires with each blow; a slow, heavy one may come last.</summary>
public sealed class TrollShockwaveAttackBehavior(BossController boss, string animationName, string eventShootName) : AimingBehavior(boss)
{
    const float LastHitPace = 0.5f;

    public int totalAttackTimes = 2;
    public bool isDoLastHit = true;

    /// <summary>What the heavy blow fires.</summary>
    public Action? OnLastShoot;

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventShootName);

    protected override IEnumerator<Wait> IPerform()
    {
        for (int slam = 0; slam < totalAttackTimes; slam++) yield return Play(animationName, eventShootName, Slam);
        if (!isDoLastHit) yield break;

        BossSounds.WindUp();
        m_Boss.m_Signs.ShowCircle(TimeOf(animationName, eventShootName) / LastHitPace ?? 0);
        yield return Play(animationName, eventShootName, SlamHard, LastHitPace);
    }

    protected override void TidyUp() => m_Boss.m_Signs.HideCircle();

    void Slam()
    {
        m_Boss.m_Signs.Slam(m_Boss.GetFirePoint());
        OnShootProjectile();
    }

    void SlamHard()
    {
        m_Boss.m_Signs.HideCircle();
        m_Boss.m_Signs.Slam(m_Boss.Position, heavy: true);
        OnLastShoot?.Invoke();
    }
}
