using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>A bee, which flies after the hero and hangs in the air to fire its stings.</summary>
public class Act2_Bee1 : BossController
{
    public override void SpawnBullet(Vector2 posStart, Vector2 direction) => SpawnNonHomingBullet(posStart, direction);

    protected override BossRotation BuildRotation()
    {
        var chase = new MovingBehavior(this);
        return new()
        {
            Opening = chase.For(2, 4),
            Move = chase.For(1, 3),
            Attacks = [new BeeShootingBehavior(this, "attack") { waitAfterDoneShooting = true }],
            Rest = new IdleBehavior(this).For(1),
        };
    }
}
