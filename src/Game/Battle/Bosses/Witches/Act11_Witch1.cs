namespace Gildrun.Battle.Bosses;

/// <summary>A witch who fires her beam, or a fan of petals.</summary>
public sealed class Act11_Witch1 : WitchBoss
{
    public int petalsShoot = 5;

    public override IEnumerator<Wait> ISpawnBullet() => IPetals(petalsShoot);

    protected override BossRotation BuildRotation() =>
        Chasing(new WitchLaserBehavior(this, m_Beam), new ShootingNoAnimBehavior(this).For(1));
}
