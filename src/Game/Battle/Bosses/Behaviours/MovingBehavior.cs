namespace Gildrun.Battle.Bosses;

/// <summary>The boss goes after its target.</summary>
public class MovingBehavior(BossController boss) : WalkBehavior(boss)
{
    /// <summary>Whether it fires its gun on the way, after each cooldown.</summary>
    public bool Shoots { get; init; }

    public override void Tick()
    {
        m_Boss.UpdateFindTargetAttack(force: false);
        if (Shoots) m_Boss.FireAtWill();
    }

    public override void FixedTick() => m_Boss.Drive(m_Boss.enemyDirection);

    protected override void Begin()
    {
        base.Begin();
        m_Boss.deltaTimeAttack = 0;
        m_Boss.UpdateFindTargetAttack(force: true);
    }
}
