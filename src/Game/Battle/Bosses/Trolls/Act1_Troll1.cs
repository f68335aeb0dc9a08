using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A troll that charges, or slams waves at the hero twice and then all around.</summary>
public sealed class Act1_Troll1 : TrollBoss
{
    public override void SpawnBullet(Vector2 posStart, Vector2 direction) => FireStraight(posStart, direction);

    protected override BossRotation BuildRotation() => RotationOf(Slams(IRing), Charge(times: 1));

    IEnumerator<Wait> IRing()
    {
        var ring = m_CurGun?.Clone();
        if (ring is not null)
        {
            ring.m_FireType = FireType.RoundShoot;
            ring.m_BulletsPerShot = RingWaves;
        }
        return IVolley(ring);
    }
}
