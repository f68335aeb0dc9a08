namespace Gildrun.Battle.Bosses;

/// <summary>A blow that follows the target until the event of its clip, and then keeps its direction. The boss deals the damage.</summary>
public sealed class BalrogSlashBehavior(BossController boss, string animationName, string eventShootName) : BossBehavior(boss)
{
    public Action? OnLockAim;

    public bool isLockAim { get; private set; }

    public float SecondsToBlow => TimeOf(animationName, eventShootName) ?? 0;

    public override void Tick()
    {
        if (!isLockAim) m_Boss.UpdateFindTargetAttack(force: false);
    }

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventShootName);

    protected override IEnumerator<Wait> IPerform()
    {
        isLockAim = false;
        BossSounds.WindUp();
        yield return Play(animationName, eventShootName, LockAim);
    }

    void LockAim()
    {
        isLockAim = true;
        OnLockAim?.Invoke();
    }
}
