/*
 * Builds a snail boss that summons, spits or slams, and opens with the summons. A spit runs from
 * the clip's event through DoAttackSmall into a volley of the second gun, m_SmallGun, whose
 * bullets each get a landing point of their own. BuildRotation fills the fields that the volley
 * and ChooseAfter read, so it has to run before them.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A snail that lets small ones out of its shell, slams the ground, or spits bubbles that swerve towards the hero.</summary>
public sealed class Act24_Snail4 : BossController
{
    /// <summary>The degrees to either side of its heading within which the bubbles come down.</summary>
    const float SpitSpread = 15;

    public string m_SmallBulletConfigName = "snail4_small";
    public EnemyNameCode m_EnemyToSummon = EnemyNameCode.act24_snail4_mini;
    /// <summary>
    /// The summons looks for bones mini_1 to mini_5 at a count of 5, and a bone that the figure
    /// lacks yields no place.
    /// </summary>
    public int m_SummonCount = 5;

    /// <summary>How far from it the bubbles come down.</summary>
    public float m_MinRange, m_MaxRange;

    BossGun m_SmallGun = null!;
    IdleBehavior m_IdleBehavior = null!;
    Snail4ShootBehavior m_Spit = null!;

    protected override string FireBone => "fire_point";

    protected override BossRotation BuildRotation()
    {
        var summon = new Snail4Summon(this, m_EnemyToSummon, m_SummonCount, "mini_", "skill2", "skill2");
        m_Spit = new(this, "skill1", "skill1", "Fire_Point") { OnShootProjectile = DoAttackSmall };
        m_SmallGun = new(this, m_SmallBulletConfigName);
        m_IdleBehavior = new IdleBehavior(this);
        return new()
        {
            Opening = summon,
            Move = new MovingBehavior(this).For(1, 3),
            Attacks = [summon, m_Spit, new TrollShockwaveAttackBehavior(this, "skill3", "skill3") { isDoLastHit = false }],
            Rest = m_IdleBehavior.For(1),
        };
    }

    /// <summary>
    /// With no live target it idles after a step instead of attacking; with no previous step the
    /// base class still chooses.
    /// </summary>
    protected override BossStep ChooseAfter(BossBehavior? previous) =>
        previous is not null && LiveTarget is null ? m_IdleBehavior.For(0.2f, 0.8f) : base.ChooseAfter(previous);

    void DoAttackSmall() => Attack(ISpawnSmallBullets());

    IEnumerator<Wait> ISpawnSmallBullets()
    {
        // Bullet 0 of each batch raises the count, so the first batch is 0 and leaves by
        // Fire_Point_1, and later ones by Fire_Point_2. It starts at -1 anew for each spit.
        int batch = -1;
        return IVolley(m_SmallGun.Model, (bullet, _, _) =>
        {
            if (bullet == 0) batch++;
            SpawnSmallBullet(m_Spit.FirePointOf(batch));
        });
    }

    void SpawnSmallBullet(Vector2 from)
    {
        // The landing point is measured from the snail's middle and not from the chimney. The
        // bubble sets off in a random direction and homes in on the point.
        var way = Maths.Direction(RingAngle() + Dice.Range(-SpitSpread, SpitSpread)) * Dice.Range(m_MinRange, m_MaxRange);
        if (E_BulletController.Load(m_SmallGun.Bullet, from, m_SmallGun.Model, this) is Snail4Bullet bullet)
            bullet.StartMoveSnailBullet(Middle + way, Dice.Direction);
    }
}
