using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A troll that calls small orcs, or slams and ends with a fast and a slow ring of waves. It opens with the slams.</summary>
public sealed class Act38_Ice_Troll4 : TrollBoss
{
    public Vector2[] m_SummonPoint = [];
    public float m_SideShockwaveSpeedMultiplier = 0.5f;

    public override void SpawnBullet(Vector2 posStart, Vector2 direction) => SpawnNonHomingBullet(posStart, direction);

    protected override BossRotation BuildRotation()
    {
        var slams = Slams(lastHit: true);
        var summon = new IceTrollSummon(this, "skill1", "skill1", EnemyNameCode.act38_ice_orc1_small, 2) { summonPoint = m_SummonPoint };
        return RotationOf(slams, summon) with { Opening = slams };
    }

    protected override void DoLastAttack() => Attack(IDoubleRing());

    IEnumerator<Wait> IDoubleRing()
    {
        if (m_CurGun is not { } gun) yield break;
        float aim = RingAngle();
        FireRing(gun, RingWaves, aim);

        // The round's scale counts for the slow ring twice: here, and as for every bullet.
        float share = m_SideShockwaveSpeedMultiplier * GameDataManager.getInstance().GetRoundScale(m_ZombieData.m_EnemyRank).BulletSpeed;
        if (share > 0) FireRing(StraightGun(gun.m_BulletSpeed * share), RingWaves, aim + 180f / RingWaves);
    }
}
