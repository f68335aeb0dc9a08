namespace Gildrun.Battle.Bosses;

/// <summary>A flight with shots on the way, the first of them after any share of the cooldown.</summary>
public sealed class MoveWhileShootPoison(BossController boss, string shootAnimation, string shootEvent)
    : MoveWhileShoot(boss, shootAnimation, shootEvent)
{
    protected override void Begin()
    {
        base.Begin();
        m_Boss.OnAttackFinish();
        m_Boss.deltaTimeAttack = Dice.Range(0, Cooldown);
    }
}
