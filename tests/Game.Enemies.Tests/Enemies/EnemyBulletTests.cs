/*
 * Fires enemy bullets and checks how they spread, turn, speed up, rebound, split and end. The
 * constructor puts a shooter 4 units to the hero's right; a test then describes a gun in an
 * EnemyGunModel, usually launches it through the Fire helper, lets game time run and reads
 * Bullets, Hurts or the bullet itself. Angles are in degrees, with 180 toward the hero and 90
 * straight up. Expected times follow from speed and distance, so moving the shooter would upset
 * many of them.
 */
using System.Numerics;
using Gildrun.Battle;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public class EnemyBulletTests : EmptyFieldTest
{
    /// <summary>
    /// xUnit builds a new instance of the class for each case, so a gun set on this shooter does
    /// not leak into the next one.
    /// </summary>
    readonly E_Shooter m_Shooter;

    static GamePrefabManager Prefabs => GamePrefabManager.getInstance();

    public EnemyBulletTests()
    {
        m_Shooter = (E_Shooter)Standing(EnemyNameCode.act16_orc8, 4);
        m_Shooter.m_BulletSpawnWhenAlive = false;
    }

    /// <summary>
    /// Angles are offsets from the aim at 180. Four bullets 10 degrees apart centre on it as -15,
    /// -5, 5, 15; a round of three ignores the 10 and uses 360 / 3 = 120. Two batches of two repeat
    /// each angle. Sorting makes the spawn order irrelevant.
    /// </summary>
    [Theory]
    [InlineData(FireType.SpreadShoot, 1, 0, new[] { 0 })]
    [InlineData(FireType.SpreadShoot, 4, 0, new[] { -15, -5, 5, 15 })]
    [InlineData(FireType.RoundShoot, 3, 0, new[] { -120, 0, 120 })]
    [InlineData(FireType.SpreadShoot, 2, 2, new[] { -5, -5, 5, 5 })]
    public void AVolleyIsSpreadAroundItsAim(FireType type, int count, int batches, int[] angles)
    {
        m_Shooter.m_CurGun = new() { m_FireType = type, m_BulletsPerShot = count, m_BulletDeltaAngle = 10, m_BatchCount = batches };
        m_Shooter.DoAttack();

        Assert.Equal(angles, Bullets.Select(bullet => (int)MathF.Round(Maths.DeltaAngle(180, bullet.m_MoveDirect.Angle()))).Order());
    }

    [Fact]
    public void EveryGunOfTheTableHasABulletThatEnds()
    {
        foreach (var row in DBService.getInstance().GetList<DBEnemyWeapon>())
        {
            var gun = GameDataManager.GetEnemyGunData(row.name_code);
            Assert.NotNull(gun);
            Assert.NotNull(m_Shooter.Fire(Prefabs.GetPrefabEnemyBullet(gun), gun, m_Shooter.Middle, Dice.Direction));
        }
        // Ten seconds must outlast the longest-lived bullet in the table. Afterwards both the
        // bullets in the scene and the scene's own list have to be empty, so a bullet that ends
        // without leaving that list fails here.
        Seconds(10);

        Assert.Empty(Bullets);
        Assert.Empty(Scene.m_ListEnemyBullet);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABulletHurtsOnceAndOnlyAPiercingOneFliesOn(bool piercing)
    {
        // At speed 5 the bullet covers 6 units in 1.2 s, well past the hero at 4, so a piercing
        // one has had the chance to hurt him twice.
        var bullet = Fire("ball", new() { m_BulletSpeed = 5, m_Piercing = piercing }, 180);
        Seconds(1.2f);

        var hit = Assert.Single(Hurts).Hit;
        Assert.Equal((m_Shooter.m_DMGShoot, DamType.Bullet, piercing), (hit.m_Dam, hit.m_DamType, bullet.IS_ALIVE));
    }

    /// <summary>
    /// From 4 units away, range 3 ends one unit short of the hero, near enough for the blast; range
    /// 2 ends two units short and misses. With range 9 the hero himself stops the shell. The damage
    /// arrives as Melee, not Bullet, because the blast deals it.
    /// </summary>
    [Theory]
    [InlineData(3, 1)]
    [InlineData(2, 0)]
    [InlineData(9, 1)]
    public void AShellBurstsWhereItsFlightEndsAndHurtsWhoIsNear(float range, int hits)
    {
        // A collider on the hero's hitbox layer that is not the hero, placed inside the blast's
        // reach, must not add a hit.
        new SceneObject("Not a hero") { Layer = Layer.HeroHitBox, Position = Chest + Vector2.UnitX }.Add<CircleCollider>().IsTrigger = true;
        Fire("shell", new() { m_BulletSpeed = 5, m_Range = range, m_BoomAtImpact = true }, 180);
        Seconds(2);

        Assert.Equal(Enumerable.Repeat(DamType.Melee, hits), Hurts.Select(hurt => hurt.Hit.m_DamType));
    }

    [Fact]
    public void AWispTurnsTowardTheHeroBySixtyDegreesASecond()
    {
        var wisp = Fire("wisp", new() { m_BulletSpeed = 1, m_Homing = true }, 90);
        // One second of turning gives 90 + 60 = 150; the extra 0.05 s is slack for the last step.
        Seconds(1.05f);
        Assert.Equal(150, wisp.m_MoveDirect.Angle(), 0.1f);

        PlayUntil(() => Hurts.Count > 0);
    }

    [Fact]
    public void TurnsThatCanWaitAreTakenFiveAFrameInTheirOrder()
    {
        // Slow and long-ranged, so that all seven still fly, close to their start, when their
        // turns come.
        var stones = Enumerable.Range(0, 7).Select(_ => Fire("stone", new() { m_BulletSpeed = 0.1f, m_Range = 9 }, 90)).ToList();
        var scene = (SceneStoryMode)Scene;
        stones.ForEach(stone => scene.AddRequest(new(stone, default, HomingRequestModel.RotateType.Whole)));
        scene.StartHoming();
        // Five requests are served at once and the remaining two on the next frame, first come
        // first served. A stone starts at 90, so an angle above 95 marks a served turn.
        Assert.Equal(stones.Take(5), stones.Where(HasTurned));

        Frames();
        Assert.All(stones, stone => Assert.True(HasTurned(stone)));

        static bool HasTurned(E_BulletController stone) => stone.m_MoveDirect.Angle() > 95;
    }

    [Fact]
    public void InkStartsSlowAndQuickensAndSilkCurves()
    {
        var ink = Fire("ink", new() { m_BulletSpeed = 1.5f, m_BulletAccelerate = 5 }, 90);
        var silk = Fire("silk", new() { m_BulletSpeed = 1, m_AngleVelocity = 50 }, 0);
        Assert.Equal(1.5f, ink.m_Rigibody.Velocity.Y, 0.01f);
        Seconds(1);

        // The speed gains 2.5 in the first second, half the acceleration value of 5, so it does
        // not simply grow by that value each second.
        Assert.Equal(4, ink.m_Rigibody.Velocity.Y, 0.15f);
        Assert.Equal(50, silk.m_MoveDirect.Angle(), 2f);
    }

    [Fact]
    public void AWallStopsReflectsOrTurnsBackWhatMeetsIt()
    {
        // The wall's near face is 2.5 units away. At 30 degrees and speed 5 a bullet advances
        // about 4.3 units a second sideways and meets it after some 0.58 s, before the check at
        // 0.75 s. The star's mirrored angle is 180 - 30 = 150.
        var wall = new SceneObject("Wall") { Layer = Layer.Ground, Tag = GameTag.GROUND, Position = m_Shooter.Middle + new Vector2(3, 0) };
        wall.Add<BoxCollider>().Size = new Vector2(1, 20);
        var stone = Fire("stone", new() { m_BulletSpeed = 5 }, 30);
        var star = Fire("star", new() { m_BulletSpeed = 5, m_GroundReflect = true, m_ReflectCount = 1 }, 30);
        var leaf = Fire("leaf_boomerang", new() { m_BulletSpeed = 5, m_Range = 24 }, 30);

        Seconds(0.75f);
        Assert.Equal((false, true, true), (stone.IS_ALIVE, star.IS_ALIVE, leaf.IS_ALIVE));
        Assert.Equal(150, star.m_MoveDirect.Angle(), 0.1f);
        // Range 24 would keep the leaf flying for far longer, so ending this soon shows that the
        // wall sent it home.
        PlayUntil(() => !leaf.IS_ALIVE, 0.5f);
    }

    [Fact]
    public void ABoomerangBurstsAtAWallOnItsWayBack()
    {
        var wall = new SceneObject("Wall") { Layer = Layer.Ground, Tag = GameTag.GROUND, Position = m_Shooter.Middle + new Vector2(6, 0) };
        wall.Add<BoxCollider>().Size = new Vector2(1, 20);
        var leaf = Fire("leaf_boomerang", new() { m_BulletSpeed = 5, m_Range = 24 }, 0);
        PlayUntil(() => leaf.m_MoveDirect.X < 0);
        Seconds(0.1f);
        // Moves the wall into the leaf's way home: its right face is now 3.5 units from the
        // shooter, with the leaf about 1.5 units beyond. The 0.45 s allowed suffice to reach the
        // wall but not the shooter.
        wall.Position -= new Vector2(3, 0);

        PlayUntil(() => !leaf.IS_ALIVE, 0.45f);
    }

    /// <summary>
    /// Without piercing, the speed restarts near the initial 4 as the ball passes; a piercing ball
    /// keeps what it has gained, hence 6 to 9.
    /// </summary>
    [Theory]
    [InlineData(false, 4, 4.5f)]
    [InlineData(true, 6, 9)]
    public void ABulletThatPassesAnUntouchableHeroQuickensAnewUnlessItPierces(bool pierces, float least, float most)
    {
        Hero.StopControl();
        var ball = Fire("ball", new() { m_BulletSpeed = 4, m_BulletAccelerate = 10, m_Range = 24, m_Piercing = pierces }, 180);
        PlayUntil(() => ball.Position.X < Hero.Position.X);

        Assert.InRange(ball.m_Rigibody.Velocity.Length(), least, most);
    }

    [Fact]
    public void ARocksSplintersOutliveIt()
    {
        Fire("splinter_rock", new() { m_BulletSpeed = 10, m_Range = 1 }, 90);
        Seconds(0.2f);
        Assert.Equal(5, Bullets.Count);
        // Removes the rock's five splinters so that the next count covers the second burst alone.
        Scene.ClearEnemyBullets();

        var slowBurst = new EnemyGunModel { m_BulletsPerShot = 3, m_BulletDeltaTime = 0.2f, m_BulletSpeed = 1 };
        Fire("ball", new() { m_Range = 1 }, 90).StartMove(Vector2.UnitY, slowBurst, m_Shooter.m_PrefabBullet);
        // Three shots 0.2 s apart need at least 0.4 s, so all are out by 0.7 s, though the ball
        // that started them is gone.
        Seconds(0.7f);
        Assert.Equal(3, Bullets.Count);
    }

    [Fact]
    public void ABulletWithoutSpeedEndsToo()
    {
        // At speed 0 the range is never covered, so something other than distance has to end the
        // bullet.
        var bullet = Fire("ball", new() { m_BulletSpeed = 0, m_Range = 0.1f }, 90);

        PlayUntil(() => !bullet.IsLive, 1.2f);
    }

    [Fact]
    public void AGreatFireballShedsAPairAtEachStretchOfItsWay()
    {
        var ball = (E_HorizonBullet)Fire("mega_fireball", new() { m_BulletSpeed = 5 }, 90);
        ball.bulletSide = m_Shooter.m_PrefabBullet;
        ball.bulletSideConfig = new EnemyGunModel { m_BulletSpeed = 1 };
        Seconds(0.7f);

        // The ball flies straight up and its side bullets leave to the left and right; two of each
        // mean two stretches within 0.7 s.
        Assert.Equal([-1, -1, 1, 1], Bullets.Where(bullet => bullet != ball).Select(side => MathF.Round(side.m_MoveDirect.X)).Order());
    }

    [Fact]
    public void AnArrowRainMarksTheHeroWaitsASecondAndThenRainsOnHim()
    {
        var rain = TrashMan.spawn<E_OctopusArrowRain>(Template.Load("Prefabs/Gameplay/Characters/Enemy/EnemyBullet/OctopusArrowRain"));
        Assert.NotNull(rain);
        int ended = 0;
        rain.m_Owner = m_Shooter;
        rain.m_StartTime = 0.5f;
        rain.m_LifeTime = 2;
        rain.m_OnEndChasing = _ => ended++;
        rain.StartArrowRain();

        // The marking lasts 0.5 s and the wait one more, so nothing may fall before 1.5 s.
        Seconds(1.4f);
        Assert.Empty(Hurts);
        PlayUntil(() => !rain.IsLive, 4);
        Assert.Equal((true, 1), (Hurts.Count > 1, ended));
    }

    /// <summary>
    /// Launches from the shooter's middle at an angle in degrees, and fails at once if no bullet
    /// came out, so callers need no null check.
    /// </summary>
    E_BulletController Fire(string name, EnemyGunModel gun, float angle)
    {
        var bullet = m_Shooter.Fire(Prefabs.GetPrefabEnemyBullet(name), gun, m_Shooter.Middle, Maths.Direction(angle));
        Assert.NotNull(bullet);
        return bullet;
    }
}
