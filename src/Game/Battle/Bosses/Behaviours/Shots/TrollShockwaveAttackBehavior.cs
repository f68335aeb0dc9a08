namespace Gildrun.Battle.Bosses;

/// <summary>The boss slams the ground and fires with each blow; a slow, heavy one may come last.</summary>
public sealed class TrollShockwaveAttackBehavior(BossController boss, string animationName, string eventShootName)
    : RepeatedShootingBehavior(boss, animationName, eventShootName)
{
    protected override void Shoot()
    {
        m_Boss.m_Signs.Slam(m_Boss.GetFirePoint());
        base.Shoot();
    }

    protected override void ShootLast()
    {
        m_Boss.m_Signs.Slam(m_Boss.Position, heavy: true);
        base.ShootLast();
    }
}
