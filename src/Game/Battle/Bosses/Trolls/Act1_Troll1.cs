using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>A troll that charges, or slams waves at the hero twice and then all around.</summary>
public sealed class Act1_Troll1 : TrollBoss
{
    public override void SpawnBullet(Vector2 posStart, Vector2 direction) => SpawnNonHomingBullet(posStart, direction);

    protected override BossRotation BuildRotation() => RotationOf(Slams(lastHit: true), Charge(times: 1));
}
