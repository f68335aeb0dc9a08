/*
 * Builds a rotation that opens with a summon, then goes round through a poison flight of 5 to 8
 * seconds, one shooting attack and a short rest. The flight calls ShootPoisonBullet, whose bullets
 * leave smoke where they end; the attack calls DoShootAltBullet, which draws one of the patterns
 * made along with the rotation. Both the spray and the ring go through Scatter, which settles a
 * bullet's speed and range. BuildRotation also makes AltGun, so it has to run before
 * ShootAltSkill.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>The empress: she calls her little ones once, sprays poison through long flights, and ends each with one of three patterns.</summary>
public sealed class Act41_Butterfly1 : BossController
{
    const int SmallestRing = 10, PoolBin = 60;
    const float RingStart = 90;
    const string StandClip = "skill2";

    public Template? m_BulletPoisonRemains;
    public Vector2[] m_SummonPoint = [];
    public int m_SummonCount = 10;
    public float m_SpreadShootAngle = 45, m_BulletSpeedOffset = 3, m_AltBulletSpeedOffset = 3;

    Action[] m_AltPatterns = [];

    public BossGun AltGun { get; private set; } = null!;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        GamePrefabManager.CreateRecyleBin(m_BulletPoisonRemains, PoolBin);
    }

    /// <summary>A ring and, from a gun with enough bullets, as many again scattered at all speeds.</summary>
    public void ShootAltSkill()
    {
        if (AltGun.Model is not { } gun) return;
        // With 30 bullets per shot the ring has 20, one every 18 degrees, and 20 more are
        // scattered; with 8 the ring still has 10, but 8 is less than 10, so none are scattered.
        int count = Math.Max(SmallestRing, gun.m_BulletsPerShot - SmallestRing);
        for (int i = 0; i < count; i++)
        {
            Scatter(AltGun.Bullet, gun, RingStart + i * 360f / count, speedOffset: 0);
            if (gun.m_BulletsPerShot >= count) Scatter(AltGun.Bullet, gun, Dice.Range(0f, 360f), m_AltBulletSpeedOffset);
        }
        BossSounds.Shot();
    }

    protected override BossRotation BuildRotation()
    {
        AltGun = new(this, "butterfly1_alt");
        m_AltPatterns = [ShootAltSkill, new BossGun(this, "butterfly1_alt2").Volley, new BossGun(this, "butterfly1_alt3").Volley];
        var little = EnemyNameCode.act41_butterfly1_mini;
        return new()
        {
            Opening = new IceTrollSummon(this, StandClip, StandClip, little, m_SummonCount) { summonPoint = m_SummonPoint },
            Move = new MoveWhileShootPoison(this, "skill1", "skill1") { OnShoot = ShootPoisonBullet }.For(5, 8),
            Attacks = [new ShootingBehavior(this, StandClip, StandClip) { OnShootProjectile = DoShootAltBullet }],
            Rest = new IdleBehavior(this).For(0.2f, 0.5f),
        };
    }

    void DoShootAltBullet() => Dice.Pick(m_AltPatterns)();

    void ShootPoisonBullet()
    {
        OnAttackFinish();
        if (m_CurGun is not { } gun || LiveTarget is not { } target) return;

        float aim = (target.Position - GetFirePoint()).Angle();
        for (int i = 0; i < gun.m_BulletsPerShot; i++)
        {
            // At a spread of 45, each bullet strays up to 22.5 degrees to either side of the aim.
            float angle = aim + Dice.Range(-0.5f, 0.5f) * m_SpreadShootAngle;
            Scatter(m_PrefabBullet, gun, angle, m_BulletSpeedOffset)?.OnEndBullet = SpawnPoisonBullet;
        }
        BossSounds.Shot();
    }

    void SpawnPoisonBullet(E_BulletController ended) =>
        E_PoisonousSmoke.Leave(m_BulletPoisonRemains, ended.Position, m_DMGMelee, PoolSeconds);

    /// <summary>A straight bullet, faster or slower than its gun's by up to an offset, that flies for as long as any of them.</summary>
    E_BulletController? Scatter(Template? template, EnemyGunModel gun, float angle, float speedOffset)
    {
        // The speed is a divisor below, so a gun without a positive one fires nothing.
        if (gun.m_BulletSpeed <= 0 || E_BulletController.Load(template, GetFirePoint(), gun, this) is not { } bullet) return null;
        var data = bullet.m_BulletData;
        data.m_BulletSpeed *= 1 + Dice.Range(-speedOffset, speedOffset) / gun.m_BulletSpeed;
        // Range grows with speed, which keeps the flight time equal: for a gun of speed 6 and
        // range 12, a bullet at 9 gets range 18, and both fly for 2 seconds.
        data.m_BulletRange = bullet.GetBulletSpeed() * gun.m_Range / gun.m_BulletSpeed;
        bullet.StartMove(Maths.Direction(angle));
        return bullet;
    }
}
