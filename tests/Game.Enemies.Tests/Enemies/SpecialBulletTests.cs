/*
 * Covers bullets with rules of their own, such as bouncing bombs, thrown arcs, lasers, delayed
 * shots and plain bullets, and the companions that can be hit in the hero's place. As the shooter
 * stands 4 units from the hero and 180 degrees points at him, a test derives its timing from the
 * gun's speed. Companions are played by Prey, which just counts the hits it is given, while Hurts
 * records those of the hero.
 */
using System.Numerics;
using Gildrun.Battle;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class SpecialBulletTests : EmptyFieldTest
{
    readonly E_Shooter m_Shooter;

    public SpecialBulletTests()
    {
        m_Shooter = (E_Shooter)Standing(EnemyNameCode.act16_orc8, 4);
        m_Shooter.m_BulletSpawnWhenAlive = false;
    }

    [Theory]
    [InlineData("DroppedBomb", false, 2.9f, 3.1f)]
    [InlineData("DroppedBomb", true, 0.6f, 2.05f)]
    [InlineData("SolidBall", true, 1.9f, 2.1f)]
    [InlineData("ThrownCoconut", true, 1.3f, 2.6f)]
    public void ABouncingBulletStaysAboveTheGroundAndBurstsInItsTime(string name, bool overGround, float earliest, float latest)
    {
        float floor = m_Shooter.Middle.Y - 1, start = Clock.Time, lowest = 0;
        // The block's top lies exactly at the floor height, one unit below the muzzle.
        if (overGround) Wall(new Vector2(4, floor - 0.5f), new Vector2(6, 1));
        var bullet = Fire(name, new() { m_BulletSpeed = 0.1f, m_BulletGravityScale = 1 }, -90);

        // The condition also tracks the lowest point. That part can never end the wait, because
        // lowest starts at 0 and only falls; the bullet's end does. Once the bullet is dead its
        // position is no longer read.
        PlayUntil(() => !bullet.IS_ALIVE || (lowest = MathF.Min(lowest, bullet.Position.Y - floor)) > 0);

        Assert.InRange(Clock.Time - start, earliest, latest);
        // Over ground the bullet may sink in by less than 0.3; without ground it must fall past
        // that.
        Assert.Equal(overGround, lowest > -0.3f);
    }

    [Fact]
    public void AGunWithGravityThrowsAnArc()
    {
        var bullet = Fire("e_bullet_ball", new() { m_BulletSpeed = 5, m_BulletGravityScale = 1 }, 45);
        Seconds(0.3f);
        // After 0.3 s the bullet still climbs, by 0.9 s it has dropped below the muzzle. The move
        // direction has to follow the curve rather than keep the launch angle.
        Assert.True(bullet.m_MoveDirect.Y > 0 && bullet.Position.Y > m_Shooter.Middle.Y);
        Seconds(0.6f);
        Assert.True(bullet.m_MoveDirect.Y < 0 && bullet.Position.Y < m_Shooter.Middle.Y);
    }

    /// <summary>
    /// Looks 0.06 s before and 0.06 s after the expected end. The ball stands too far away to touch
    /// the hero; the starfish's beam reaches him and hurts him once in 4.5 s, though it pierces.
    /// </summary>
    [Theory]
    [InlineData("e_bullet_ball", 0.16f, 0)]
    [InlineData("LaserStarfish", 4.5f, 1)]
    public void ALaserStandsStillForItsTime(string name, float seconds, int hits)
    {
        var laser = Fire(name, new() { m_BeLazer = true, m_Piercing = true }, 180);
        var from = laser.Position;
        Seconds(seconds - 0.06f);
        Assert.Equal((true, from), (laser.IS_ALIVE, laser.Position));
        Seconds(0.12f);
        Assert.Equal((false, hits), (laser.IS_ALIVE, Hurts.Count));
    }

    [Fact]
    public void ABulletThatWaitsFliesAfterwardsAndTellsOfItsHit()
    {
        int told = 0;
        var bullet = Fire("e_bullet_ball", new() { m_BulletSpeed = 8 }, 180);
        var from = bullet.Position;
        bullet.m_OnBoomHero = () => told++;
        bullet.SetFrameWait(30);
        Seconds(0.4f);
        Assert.Equal(from, bullet.Position);
        // This has to cover the rest of the wait as well as the flight, which takes 0.5 s for 4
        // units at speed 8.
        Seconds(0.8f);
        Assert.Equal((1, 1), (told, Hurts.Count));
    }

    /// <summary>
    /// At speed 5 the hero, 2 units away, is reached after 0.4 s. Range 5 lasts 1 s, so a dodged
    /// bullet still flies at 0.7 s and is gone at 1.1 s; range 1 ends after 0.2 s, short of him.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1, false)]
    [InlineData(5, 2, 0, true)]
    [InlineData(1, 0, 0, false)]
    public void APlainBulletEndsAtItsRangeOrInAHeroWhoDoesNotDodge(float range, float dodge, int hits, bool fliesOn)
    {
        if (dodge > 0) Hero.m_HeroDataCurrent.m_Stat_DodgeChance = dodge;
        var bullet = Make<ZombieBulletController>("PlainBullet", 2);
        bullet.SetData(new() { m_Dam = 7, m_BulletSpeed = 5, m_BulletRange = range });
        bullet.StartMove(MoveDirect.Left);

        Seconds(0.7f);
        Assert.Equal((hits, fliesOn), (Hurts.Count, bullet.IsLive));
        Seconds(0.4f);
        Assert.False(bullet.IsLive);
    }

    /// <summary>
    /// The companion stands between shooter and hero. It takes a plain bullet for him, but a blast
    /// set off there counts for the hero and not for the companion.
    /// </summary>
    [Theory]
    [InlineData(GameTag.HERO_ILLUSION, false, 1)]
    [InlineData(GameTag.PET_HITBOX, false, 1)]
    [InlineData(GameTag.HERO_ILLUSION, true, 0)]
    public void ACompanionCatchesABulletAndABlastThereStrikesTheHeroOnce(string tag, bool blast, int caught)
    {
        var companion = Companion(tag, 1.5f);
        Fire("e_bullet_ball", new() { m_BulletSpeed = 8, m_BoomAtImpact = blast }, 180);
        Seconds(1);

        Assert.Equal((caught, blast ? 1 : 0), (companion.Hits, Hurts.Count));
    }

    [Theory]
    [InlineData(GameTag.HERO_ILLUSION)]
    [InlineData(GameTag.PET)]
    public void ACompanionIsHurtByTouchUntilItIsGone(string tag)
    {
        var companion = Companion(tag, 4);
        Seconds(0.5f);
        companion.Hide();
        Seconds(0.5f);

        // The companion stands on the shooter and is hurt repeatedly during the first half second;
        // the second half, when hidden, must add nothing.
        Assert.Equal(3, companion.Hits);
    }

    [Fact]
    public void AShooterCanTurnAboutInItsRowAndBeThrownBackByItsGun()
    {
        m_Shooter.SetDirectToward(MoveDirect.Left);
        m_Shooter.SpawnControl(placeInRow: 0);
        m_Shooter.SpawnControl(placeInRow: 1);
        // The two calls together leave it turned about: one place in the row keeps the direction
        // and the other reverses it.
        Assert.Equal(MoveDirect.Right, m_Shooter.m_TowardDirect);

        float from = m_Shooter.Position.X;
        m_Shooter.m_CurGun = new() { m_KnockBack = 50 };
        m_Shooter.KnockBack(-Vector2.UnitX);
        Seconds(0.1f);
        // The shot goes left, so the recoil pushes the shooter to the right.
        Assert.True(m_Shooter.Position.X > from + 0.01f);
    }

    [Fact]
    public void TheFieldCanBeClearedOfBulletsAndClouds()
    {
        Fire("e_bullet_ball", new(), 0);
        E_PoisonousSmoke.Leave(GamePrefabManager.getInstance().e_PoisonousSmokePrefab, Hero.Position, 5, 5);
        BossFight.ClearUp();
        // The cloud was laid on the hero himself, so it would have had time to hurt him had it
        // stayed.
        Seconds(1);

        Assert.Equal((0, 0), (Bullets.Count, Hurts.Count));
    }

    /// <summary>
    /// The tag tells which kind of companion it is; x is counted from the hero's chest toward the
    /// shooter.
    /// </summary>
    static Prey Companion(string tag, float x)
    {
        var made = new SceneObject("Companion") { Layer = Layer.HeroHitBox, Tag = tag, Position = Chest + new Vector2(x, 0) };
        made.Add<CircleCollider>().IsTrigger = true;
        return made.Add<Prey>();
    }

    E_BulletController Fire(string name, EnemyGunModel gun, float angle) =>
        Assert.IsAssignableFrom<E_BulletController>(m_Shooter.Fire(Template.Load(name), gun, m_Shooter.Middle, Maths.Direction(angle)));

    sealed class Prey : Component, ICompanionHitbox
    {
        public int Hits;

        public void DoHittedByEnemies(DamModel damModel, EnemyController? enemy) => Hits++;
    }
}
