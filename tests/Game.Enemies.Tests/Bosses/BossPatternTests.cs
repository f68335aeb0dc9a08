/*
 * Checks the particular attacks of single bosses: the shape and speed of volleys, how long bullets
 * live, healing by a dive, leaves that return, waves of falling things, and pools. Most tests
 * place a boss with Waiting or Enter, start one attack directly or through its behaviour, and
 * count or measure the bullets and pools that are out. Some change the gun's numbers first, so the
 * expected pattern follows from the row or from the gun and not from the game's balance.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>What the later bosses fire, drop and leave.</summary>
public class BossPatternTests : BossTest
{
    /// <summary>
    /// Bullets are shared out whole: 12 over 5 petals makes 2 for each, so only 10 fly, and 4 over
    /// 5 petals makes none. The shares are the speeds within one petal, as parts of the gun's
    /// speed.
    /// </summary>
    [Theory]
    [InlineData(10, 5, new[] { 1, 0.5f })]
    [InlineData(12, 5, new[] { 1, 0.5f })]
    [InlineData(15, 5, new[] { 1, 0.75f, 0.75f })]
    [InlineData(8, 2, new[] { 1, 0.85f, 0.5f, 0.85f })]
    [InlineData(4, 5, new float[0])]
    public void PetalsAreWholeAndTheirSpeedsSinkAndRise(int bullets, int petals, float[] shares)
    {
        var witch = (Act11_Witch1)Waiting(BossNameCode.act11_witch1, new(0, 9));
        var gun = Some(witch.m_CurGun);
        gun.m_BulletsPerShot = bullets;
        witch.petalsShoot = petals;

        witch.DoAttack();

        // Sorted by their angle from straight down, the bullets of one petal stand next to each
        // other, so the list can be compared with the shares repeated petal by petal.
        var fired = Bullets.OrderBy(bullet => Maths.DeltaAngle(-90, bullet.m_MoveDirect.Angle()));
        Assert.Equal(
            Enumerable.Repeat(shares, petals).SelectMany(petal => petal),
            fired.Select(bullet => MathF.Round(bullet.GetBulletSpeed() / gun.m_BulletSpeed, 2)));
        Assert.False(witch.m_Attacking);
    }

    [Theory]
    [InlineData(30, 20, 20)]
    [InlineData(15, 10, 10)]
    [InlineData(5, 10, 0)]
    public void TheButterflysRingComesWithAScatterIfHerGunHasEnough(int bullets, int ring, int scatter)
    {
        var butterfly = (Act41_Butterfly1)Waiting(BossNameCode.act41_butterfly1, new(0, 30));
        var gun = Some(butterfly.AltGun.Model);
        gun.m_BulletsPerShot = bullets;

        butterfly.ShootAltSkill();

        // Ring bullets are known by having exactly the gun's speed; the scatter flies at other
        // speeds. With 5 bullets only the ring of 10 comes.
        Assert.Equal((ring, ring + scatter), (Bullets.Count(bullet => bullet.GetBulletSpeed() == gun.m_BulletSpeed), Bullets.Count));
        // A range of 10 at speed 5 gives 2 seconds: all bullets must be there at 1.9 and none at
        // 2.1. The scatter therefore has to last as long as the ring in spite of its other speeds.
        Seconds(gun.m_Range / gun.m_BulletSpeed - 0.1f);
        Assert.Equal(ring + scatter, Bullets.Count);
        Seconds(0.2f);
        Assert.Empty(Bullets);
    }

    [Theory]
    [InlineData(BossNameCode.act23_wolf3)]
    [InlineData(BossNameCode.act36_wolf4)]
    [InlineData(BossNameCode.act41_butterfly1)]
    public void SomeShootAgainAndAgainWhileTheyWalk(BossNameCode code)
    {
        var boss = Waiting(code, new(0, 25));

        Assert.True(ShotsOf(Start<MoveWhileShoot>(boss, 8)) >= 2 * Some(boss.m_CurGun).m_BulletsPerShot);
        // It starts 25 units up, so it must also have come about 9 units nearer while it fired its
        // two volleys or more.
        Assert.True(boss.Position.Y < Hero.Position.Y + 16);
    }

    [Fact]
    public void TheBatsBarrageIsSixVolleysAndARing()
    {
        var bat = Waiting(BossNameCode.act34_bat3, new(0, 20));
        var gun = Some(bat.m_CurGun);
        int ring = Some(GameDataManager.CheckEnemyGunData("bat3_round")).m_BulletsPerShot;

        // A bullet that ends and is fired again within one frame would not be counted.
        gun.m_Range = 100;

        // With 2 batches of 3 bullets and a ring of 12, this would be 6 * 2 * 3 + 12 = 48 shots.
        Assert.Equal(6 * gun.m_BatchCount * gun.m_BulletsPerShot + ring, ShotsOf(Start<Bat3SuperShoot>(bat)));
    }

    [Fact]
    public void TheBatHealsByWhatItsDiveReallyTook()
    {
        var bat = Waiting(BossNameCode.act34_bat3, new(0, 4));
        // Armour makes the health he loses differ from the force of the blow, and the bat must
        // gain only what was lost. The hit on the next line makes room for that, as healing stops
        // at full health.
        Hero.m_HeroDataCurrent.m_Stat_Armor = 50;
        Hit(bat, 500);

        Start<ChargeBehavior>(bat);
        PlayUntil(() => Health < HeroHealth);

        Assert.Equal((bat.m_DMGMelee, 500 + bat.m_DMGMelee), (HeroHealth - Health, bat.m_HP));
    }

    [Fact]
    public void AGunThatIsNotThereFiresNothingAndEndsTheAttack()
    {
        var flower = Waiting(BossNameCode.act6_flower5, new(0, 4));
        var missing = new BossGun(flower, "");
        flower.LoadPrefabs();

        missing.Volley();

        // Both have to hold: no bullet is out, and the attack is over although nothing was fired
        // that could end it.
        Assert.False(flower.m_Attacking || Bullets.Count > 0);
    }

    [Fact]
    public void LeavesComeBackFromAnyPartOfTheFence()
    {
        var centre = RaiseFence().m_CenterPos;
        var rose = Enter(BossNameCode.act5_flower3, distance: 1.5f);
        Start<SummonBehavior>(rose, 1000).KillAllSummons();
        // A leaf that struck the hero would end there and not at the rose.
        Hero.m_CanHitted = false;
        List<float> ends = [];
        for (int angle = 0; angle < 360; angle += 7)
        {
            // If Fire gives no bullet, no handler is attached, so a leaf that was not fired is
            // missing from the count below.
            rose.Fire(rose.m_PrefabBullet, rose.m_CurGun, centre, Maths.Direction(angle))?.OnEndBullet =
                leaf => ends.Add(Vector2.Distance(leaf.Position, rose.Middle));
        }

        PlayUntil(() => Bullets.Count == 0);

        // Steps of 7 degrees from 0 to 357 make 52 leaves, and all of them must end within a unit
        // of the rose.
        Assert.Equal(52, ends.Count(distance => distance < 1));
    }

    [Fact]
    public void ASkyfallComesInWavesInsideTheFenceEachBeginningOnTheHero()
    {
        var fence = RaiseFence();
        var bear = (PolarBear1)Enter(BossNameCode.act37_polar_bear1, distance: 3);
        var skyfall = Assert.IsType<PolarBearSkyfallBehavior>(bear.m_CurrentSkill);
        List<Vector2> landed = [];
        // The handler is added before any time is played, so the first wave is counted too.
        skyfall.OnSkyfallEvent += fallen => landed.Add(fallen.Position);

        PlayUntil(() => !skyfall.IS_ACTIVE, 20);

        Assert.Equal(bear.m_RandomAttackCount * bear.m_RandomAttackTimes, landed.Count);
        // Each wave has one fall on the hero himself. With 5 falls in each of 3 waves, 15 land and
        // 3 of them hit his spot.
        Assert.Equal(bear.m_RandomAttackTimes, landed.Count(at => Vector2.Distance(at, Hero.m_ZombieTargetAttack.Position) < 0.01f));
        Assert.All(landed, at => Assert.True(fence.Encloses(at, -0.99f)));
    }

    [Fact]
    public void WithoutAnArenaNothingFalls()
    {
        var skyfall = Some(Enter(BossNameCode.act37_polar_bear1).m_CurrentSkill);

        // No fence is raised in this test. The wait ends either with the skill or with the first
        // thing that falls, and the assertion then tells which of the two it was.
        PlayUntil(() => !skyfall.IS_ACTIVE || SceneObject.FindAll<SkyfallAttack>().Count > 0, 4);

        Assert.False(skyfall.IS_ACTIVE);
    }

    [Theory]
    [InlineData(BossNameCode.act36_wolf4)]
    [InlineData(BossNameCode.act37_polar_bear1)]
    [InlineData(BossNameCode.act40_witch4)]
    [InlineData(BossNameCode.act41_butterfly1)]
    [InlineData(BossNameCode.act45_bear2)]
    [InlineData(BossNameCode.act28_ghost7)]
    [InlineData(BossNameCode.great_ice_dragon_boss_slayer)]
    public void PoolsNeverCoverHalfOfTheArena(BossNameCode code)
    {
        var fence = RaiseFence();
        Enter(code, distance: 3);
        // Two hundred random places stand in for the area of the arena: the share of them that
        // lies under a pool estimates how much is covered.
        var spots = Enumerable.Range(0, 200).Select(_ => fence.m_CenterPos + Dice.InDisc * fence.m_CircularRadius).ToList();
        int most = 0;
        for (int second = 0; second < 90; second++)
        {
            if (second % 3 == 0) Hero.Position = fence.m_CenterPos + Dice.Direction * 3.5f;
            Seconds(1);
            most = Math.Max(most, spots.Count(spot => Physics.OverlapCircle(spot, 0.01f, Layer.HeroWall).Count > 0));
        }

        // The lower bound proves that pools appeared at all; without it a boss that laid none
        // would pass.
        Assert.InRange(most, 1, spots.Count / 2);
    }

    [Fact]
    public void APoolWithoutDamageOnlySlows()
    {
        var wolf = Waiting(BossNameCode.act36_wolf4, new(0, 9));
        int hurts = 0;
        Hero.m_OnHurt += (_, _) => hurts++;
        wolf.SpawnBullet(Hero.Position + Vector2.UnitX * 0.9f, Vector2.UnitX);

        // Ending the only bullet by hand leaves its pool at once, 0.9 units beside the hero,
        // without waiting for its flight.
        Assert.Single(Bullets).EndMove();
        Seconds(2);

        Assert.Equal((true, 0, false), (Hero.m_IsSlowedDown, hurts, Hero.IS_IMMORTAL));
    }

    [Fact]
    public void OneOctopusTakesOnlyItsOwnRainWithIt()
    {
        var (first, second) = (Waiting(BossNameCode.act26_octopus3, new(0, 6)), Waiting(BossNameCode.act26_octopus3, new(0, -6)));
        Start<ArrowRainBehavior>(first);
        Start<ArrowRainBehavior>(second);
        Seconds(1);

        first.ForceDie();

        // Assert.Single fails if both rains are gone as well as if both are left, and the owner
        // shows that the right one stayed.
        Assert.Same(second, Assert.Single(SceneObject.FindAll<E_OctopusArrowRain>()).m_Owner);
    }

    [Fact]
    public void ARootedFlowerIsNotShovedAway()
    {
        var flower = Enter(BossNameCode.act6_flower5, distance: 1.5f);
        var root = flower.Position;

        Controls.Stick = Vector2.UnitY;
        Seconds(2);

        // Compared without tolerance, so the slightest drift while the hero presses for two
        // seconds fails the test.
        Assert.Equal(root, flower.Position);
    }
}
