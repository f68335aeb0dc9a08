using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A worm that calls its young twice as often as it spits.</summary>
public sealed class Act10_Worm3 : BossController
{
    protected override BossRotation BuildRotation()
    {
        var chase = new MovingBehavior(this);
        var summon = new SummonCloneBehavior(this, EnemyNameCode.act10_miniworm1, 2).For(1);
        return new()
        {
            Opening = chase.For(1, 2),
            Move = chase.For(1, 3),
            Attacks = [summon, summon, new ShootingBehavior(this, "attack", "skill")],
            Rest = new IdleBehavior(this).For(0.2f, 0.8f),
        };
    }
}
