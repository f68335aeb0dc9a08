/*
 * Checks how ordinary enemies arrive, move, attack and die, and how posts, boxes and spawners
 * behave. Enemies are put near the hero with Beside, Standing or Place, time is played, and the
 * outcome is read from positions, from the scene's lists or from Hurts, which records each hit on
 * the hero with its time. One test runs through nearly the whole table of enemies and must clear
 * the field after each. Expect serves it with a wait that names the enemy that failed.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public class EnemyBehaviourTests : EmptyFieldTest
{
    [Fact]
    public void EveryEnemyOfTheTableComesAttacksAndDies()
    {
        foreach (var kind in Enum.GetValues<EnemyNameCode>().Except([EnemyNameCode.None, EnemyNameCode.beholder]))
        {
            // Hits by the kind before must not count for this one.
            Hurts.Clear();
            var enemy = Beside(kind, 2);
            enemy.enemyDirection = -Vector2.UnitX;
            enemy.SetAttackImmediately();
            Assert.EndsWith($"{kind}", enemy.m_SkeletonAnim.Data?.Name);

            // Three kinds of proof: a shooter may have a projectile in the air or a hit, a gem
            // holder need only become hittable, and the others must hurt the hero.
            if (enemy is E_Shooter { m_CurGun: not null, m_BulletSpawnWhenAlive: true })
                Expect($"{kind} fires", () => SceneObject.FindAll<EnemyProjectile>().FirstOrDefault() is not null || Hurts.Count > 0);
            else if (enemy is E_EndlessBuffHolder) Expect($"{kind} appears", enemy.CanHitted);
            else Expect($"{kind} hurts the hero", () => Hurts.Count > 0);

            Assert.True(enemy.DoHitted(Hit(1e6f)));
            Scene.ClearAllMapItems();
            Expect($"{kind} leaves", () => !enemy.IsLive);
            // Projectiles and poison can outlast their enemy. Left alone, they would pass for the
            // next kind's shot or hit.
            foreach (var left in SceneObject.FindAll<EnemyProjectile>()) left.ForceEnd();
            foreach (var left in SceneObject.FindAll<E_PoisonousSmoke>()) left.EndPoison();
            TrashMan.RemoveEnemyControllerRecycleBin();
        }
    }

    [Fact]
    public void AChaserHurtsAtTheFirstTouchAndThenAtASteadyPace()
    {
        var orc = Beside(EnemyNameCode.act1_orc1, 2);
        PlayUntil(() => Hurts.Count == 5);

        Assert.Equal(MoveDirect.Left, orc.m_TowardDirect);
        // Five hits have four gaps between them, so about 0.88 seconds lie between the first and
        // the last.
        Assert.Equal(4 * 0.22f, Hurts[4].Time - Hurts[0].Time, 0.1f);
        Assert.All(Hurts, hurt => Assert.Equal((orc.m_DMGMelee, DamType.Melee), (hurt.Hit.m_Dam, hurt.Hit.m_DamType)));
    }

    [Fact]
    public void ADiverKeepsItsCourseAndExpiresAsNobodysKill()
    {
        var bat = Beside(EnemyNameCode.act2_eyebat1, 3, 2);
        bat.enemyDirection = -Vector2.UnitX;
        var from = bat.Position;

        Seconds(2);
        // Compared with the point reached by flying straight left for 2 seconds at m_MoveSpeed, so
        // a turn towards the hero would show.
        Assert.Equal(0, Vector2.Distance(from - new Vector2(2 * bat.m_MoveSpeed, 0), bat.Position), 0.1f);
        PlayUntil(() => !bat.IsLive);
        // It has left the list of enemies without being counted as killed.
        Assert.Equal((0, 0), (Scene.m_KilledEnemies, Scene.m_ListEnemies.Count));
    }

    [Fact]
    public void AStragglerIsBroughtBack()
    {
        var orc = Beside(EnemyNameCode.act1_orc1, 60);
        Seconds(0.5f);

        Assert.InRange(Vector2.Distance(orc.Position, Hero.Position), 4, 14);
    }

    [Fact]
    public void ASleeperStandsUntilItIsHit()
    {
        var orc = Beside(EnemyNameCode.act1_orc1, 5);
        Seconds(0.5f);
        // Its sleep of 9 outlasts the test, so it is the hit that sets the orc moving again.
        orc.DoSleepStart(9);
        var from = orc.Position;
        Seconds(1);
        Assert.Equal(from, orc.Position);

        orc.DoHitted(Hit(1));
        Seconds(0.2f);
        Assert.NotEqual(from, orc.Position);
    }

    [Fact]
    public void OneThatComesLateIsOutOfReachUntilThen()
    {
        var orc = Beside(EnemyNameCode.act1_orc1, 3);
        // Takes the arrival back and repeats it with a delay of 1.5 seconds. The checks at 1.4 and
        // 1.6 seconds close in on it, for direct hits as well as for the physics query.
        orc.ResetData();
        orc.DoAppear(1.5f);
        orc.DoActive();

        Seconds(1.4f);
        Assert.Equal((false, 0), (orc.DoHitted(Hit(1)), Physics.OverlapCircle(orc.Middle, 1, EnemyController.Layers).Count));
        Seconds(0.2f);
        Assert.Equal((true, 1), (orc.DoHitted(Hit(1)), Physics.OverlapCircle(orc.Middle, 1, EnemyController.Layers).Count));
    }

    [Fact]
    public void ABoarChargesForAMomentAndThenTrots()
    {
        var boar = Beside(EnemyNameCode.act4_boar2, 7);
        boar.SetAttackImmediately();

        Seconds(1.1f);
        // At 1.1 seconds the boar still runs at two and a half times its speed, and by 1.3 it is
        // back to its own, so the charge ends in between.
        Assert.Equal(boar.m_MoveSpeed * 2.5f, boar.m_RigidBody.Velocity.Length(), 0.01f);
        Seconds(0.2f);
        Assert.Equal(boar.m_MoveSpeed, boar.m_RigidBody.Velocity.Length(), 0.01f);
    }

    [Theory]
    [InlineData(EnemyNameCode.act9_orc6, 1.3f, 0, 0.1f)]
    [InlineData(EnemyNameCode.act12_skeleton1, 1, 0.15f, 0.8f)]
    [InlineData(EnemyNameCode.act13_orc7, 1, 1.15f, 1.35f)]
    public void ASlashReachesBeyondTheBodyAtItsMoment(EnemyNameCode kind, float distance, float earliest, float latest)
    {
        Standing(kind, distance).SetAttackImmediately();
        // A second one at 3 units on the other side attacks too, but is out of reach. Single
        // therefore fails if its slash lands as well.
        Standing(kind, -3).SetAttackImmediately();
        float start = Clock.Time;
        Seconds(1.6f);

        Assert.InRange(Assert.Single(Hurts).Time - start, earliest, latest);
    }

    [Fact]
    public void ASlimesCloudHurtsTwiceASecondUntilItIsGoneButNotTheImmune()
    {
        var slime = Standing(EnemyNameCode.act6_slime1, 0.2f);
        slime.ForceDie();
        // At two hits a second, 1.2 seconds hold three, such as at 0, 0.5 and 1.
        Seconds(1.2f);
        Assert.Equal(3, Hurts.Count);

        Hero.m_HeroDataCurrent.m_ImmuneGroundPoison = true;
        // Long enough for the cloud to vanish, while the count stays at three because the hero is
        // now immune.
        Seconds(4);
        Assert.Equal(3, Hurts.Count);
        Assert.Null(SceneObject.FindAll<E_PoisonousSmoke>().FirstOrDefault());
    }

    [Fact]
    public void AScorpionsVenomStaysOnTheGroundWhereItFalls()
    {
        Standing(EnemyNameCode.act20_scorpio2, 11).SetAttackImmediately();
        PlayUntil(() => SceneObject.FindAll<E_PoisonousSmoke>().FirstOrDefault() is not null, 2);

        // Measures how far from the scorpion the cloud lies: with the hero at 0 and the cloud at 4
        // this gives 7. Without a cloud the sum is null and becomes 0, which is outside the range.
        Assert.InRange(11 - SceneObject.FindAll<E_PoisonousSmoke>().FirstOrDefault()?.Position.X + Hero.Position.X ?? 0, 2.9f, 9.2f);
        Assert.Null(SceneObject.FindAll<EyebatPoisonBullet>().FirstOrDefault());
    }

    [Fact]
    public void ACactusHoldsItsSpinesUntilItDies()
    {
        var cactus = Standing(EnemyNameCode.act18_cactus2, 4);
        Seconds(8);
        Assert.Empty(Hurts);

        // Frozen first, to show that the ten spines still come when it dies in that state.
        cactus.StartFreezing(5);
        cactus.ForceDie();
        Assert.Equal(10, Bullets.Count);
    }

    [Fact]
    public void AVolleyOfNothingStillEndsTheAttack()
    {
        var gunner = (E_Shooter)Standing(EnemyNameCode.act3_eyebat2, 4);
        // With no bullets to fire, the end of the attack can't hang on a last shot; m_Attacking
        // must still be cleared within 2 seconds.
        gunner.m_CurGun = new EnemyGunModel { m_BulletsPerShot = 0 };
        gunner.DoAttack();
        Assert.True(gunner.m_Attacking);

        PlayUntil(() => !gunner.m_Attacking, 2);
    }

    [Fact]
    public void AGemHolderCirclesTheMiddleOrPatrolsFromTheNearestCorner()
    {
        var circler = (E_EndlessBuffHolder)Place(EnemyNameCode.endless_orc_atk, new Vector2(4, 0));
        circler.m_MoveCircularly = true;
        circler.m_CircularRadius = 4;
        var walker = (E_EndlessBuffHolder)Place(EnemyNameCode.endless_orc_crit_dmg, new Vector2(-1.5f, -1));
        walker.isOnVerticalMap = true;
        // The nearest corner to (-1.5, -1) is (-2, -2), the third. From there it follows the list
        // to (-2, 2) and then wraps round to the first, (2, 2).
        walker.m_MovePos = [new(2, 2), new(2, -2), new(-2, -2), new(-2, 2)];
        // The circler moves once it is alive, so the 0.2 seconds below are counted from then.
        PlayUntil(() => circler.IS_ALIVE);

        Seconds(0.2f);
        Assert.Equal(4, circler.Position.Length(), 0.05f);
        float sprint = circler.m_MoveSpeed_Original * GameConfigManager.getInstance().CF_ENDLESS_GEM_HOLDER_SPRINT;
        // Arc length over radius gives the angle, negative for clockwise. A sprint of 5 would make
        // 5 * 0.2 / 4 = 0.25 radians, about -14.3 degrees.
        Assert.Equal(-sprint * 0.2f / 4 * Maths.ToDegrees, circler.Position.Angle(), 1f);
        PlayUntil(() => Vector2.Distance(walker.Position, new Vector2(-2, 2)) < 0.4f, 3);
        PlayUntil(() => Vector2.Distance(walker.Position, new Vector2(2, 2)) < 0.4f, 3);
    }

    [Fact]
    public void AFencePostCannotBeHarmedAndABoxBreaksAtAnyHit()
    {
        var post = Fixture<E_Fence>("Characters/Enemy/WoodenFence", 0.4f);
        var box = Fixture<E_LootBox>("DropItem/Box", 4);
        int broken = 0;
        EnemyObserverCenter.DefaultCenter.AddObserver(NotificationKey.OnBoxDestroyed, _ => broken++);

        // The calls run from left to right: the post refuses even a huge hit, the box breaks at a
        // hit of 0, and being broken it refuses the next one.
        Assert.Equal([false, true, false], new[] { post.DoHitted(Hit(1e6f)), box.DoHitted(Hit(0)), box.DoHitted(Hit(1)) });
        Seconds(1.5f);

        Assert.Equal((true, false, 1), (post.IS_ALIVE, box.IsLive, broken));
        // The post stands 0.4 units from the hero and hurts him by the 5 that Fixture sets.
        Assert.Equal(5, Hurts[0].Hit.m_Dam);
    }

    [Fact]
    public void ASpawnerKeepsToItsLimitAndFindsAPlaceInAMapSmallerThanItsRing()
    {
        var spawner = new SceneObject("Spawner").Add<EnemySpawner>();
        var map = MapControllerGenerate.Create(MapPartType.Dungeon);
        spawner.enemy = GameUtils.LoadPrefabZombie(EnemyNameCode.act1_orc1);
        spawner.mapController = map;
        spawner.limit = 3;
        // The ring is far larger than the map, so RandomPosition has to settle for a place inside
        // the map.
        spawner.spawnRadius = 100;
        spawner.Initialize(Hero);

        Seconds(1);
        Assert.Equal(3, Scene.m_ListEnemies.Count);
        Assert.True(map?.Inside.Contains(spawner.RandomPosition()));
    }

    /// <summary>
    /// Brings a fixture onto the field in the order that it needs: spawned, given its stats, reset
    /// to them, and only then made to appear.
    /// </summary>
    static T Fixture<T>(string path, float x) where T : E_Fixture
    {
        var fixture = TrashMan.spawn<T>(Template.Load("Prefabs/Gameplay/" + path), Hero.Position + new Vector2(x, 0));
        Assert.NotNull(fixture);
        fixture.SetCalcStat(0, 5, 5, 0);
        fixture.ResetData();
        fixture.DoAppear();
        return fixture;
    }

    static void Expect(string what, Func<bool> condition)
    {
        // Asks before each frame, so a condition that already holds costs no time, and gives up
        // after 400 frames. The condition is asked once more for the assertion, so it must not
        // change anything.
        for (int frame = 0; frame < 400 && !condition(); frame++) Frames();
        Assert.True(condition(), $"Expected: {what}");
    }
}
