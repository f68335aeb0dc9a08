/*
 * Forces single attacks on a boss and checks what they do to the hero: how many shots fly, how a
 * charge locks its lane, shoves and stops, when eggs hurt and whom a swarm follows. A test brings
 * the boss in with Enter, picks one behaviour with SwitchBehavior or Start, lets game time pass
 * with Seconds or PlayUntil, then compares positions, health or the current skill. Boss, hero and
 * map are shared state, so the order of moves and waits within a test decides what is measured.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public class BossAttackTests : BossTest
{
    /// <summary>
    /// The sums keep the parts of a pattern apart, as 3 + 3 + 8 for 14 shots. The two bounds differ
    /// only for act2_ghost3, where 46 to 61 shots are accepted.
    /// </summary>
    [Theory]
    [InlineData(BossNameCode.act1_worm1, typeof(ShootingBehavior), 5, 5)]
    [InlineData(BossNameCode.act1_troll1, typeof(TrollShockwaveAttackBehavior), 3 + 3 + 8, 3 + 3 + 8)]
    [InlineData(BossNameCode.act38_ice_troll4, typeof(TrollShockwaveAttackBehavior), 8 + 8 + 16, 8 + 8 + 16)]
    [InlineData(BossNameCode.act2_bee1, typeof(BeeShootingBehavior), 6, 6)]
    [InlineData(BossNameCode.act2_ghost3, typeof(GhostCircularShoot), 30 + 16, 45 + 16)]
    [InlineData(BossNameCode.act9_ghost4, typeof(GhostShootAndRun), 5 * 8, 5 * 8)]
    [InlineData(BossNameCode.act3_dragon1, typeof(DragonShootRunning), 6 * 2, 6 * 2)]
    public void AnAttackFiresItsPatternAndEndsAlsoWithoutBullets(BossNameCode code, Type attack, int least, int most)
    {
        var boss = Enter(code, distance: 14);
        var behavior = boss.Behaviors.First(attack.IsInstanceOfType);
        boss.SwitchBehavior(behavior, false, 0);
        Assert.InRange(ShotsOf(behavior), least, most);

        // The same behaviour runs again with nothing to fire. Zero shots alone would not do:
        // m_Attacking must be cleared too, although no bullet was there to end the attack.
        BossFight.ClearUp();
        boss.m_PrefabBullet = null;
        boss.SwitchBehavior(behavior, false, 0);
        Assert.Equal(0, ShotsOf(behavior));
        Assert.False(boss.m_Attacking);
    }

    [Fact]
    public void AChargeFollowsTheHeroUntilItsLaneShutsAndThenRunsTenUnits()
    {
        var golem = Enter(BossNameCode.act1_golem1, distance: 20);
        var charge = Start<ChargeBehavior>(golem);
        Seconds(0.2f);
        // He goes to the right 0.2 seconds in and to the left at 0.85, once the lane shows. The
        // golem must still gain 9 to 10.2 units of X, so the lane has to follow the first move and
        // ignore the second.
        Hero.Position = golem.Middle + new Vector2(20, 0);
        Seconds(0.65f);
        Assert.True(golem.m_Signs.ShowsLane);
        Hero.Position = golem.Middle - new Vector2(20, 0);

        PlayUntil(() => charge.isPunching);
        // Touch damage is doubled only while the punch lasts. The check for 1 further down catches
        // a modifier that is left behind.
        Assert.Equal(2, golem.m_ZombieDamBox?.m_DmgTouchModifier);
        float from = golem.Position.X;
        PlayUntil(() => !charge.isPunching);

        Assert.InRange(golem.Position.X - from, 9, 10.2f);
        Assert.Equal(1, golem.m_ZombieDamBox?.m_DmgTouchModifier);
    }

    [Fact]
    public void TheFenceEndsACharge()
    {
        var map = Scene.m_MissionController.m_MapController;
        BossFight.RaiseFence(map);
        var worm = Enter(BossNameCode.act1_worm1);
        var charge = Start<ChargeBehavior>(worm);
        Seconds(0.9f);
        Hero.Position = map.m_BossFence.m_CenterPos + new Vector2(3, 0);
        PlayUntil(() => charge.isPunching);

        PlayUntil(() => !charge.isPunching, 2.4f);

        // The lower bound matters as much as the upper one: a worm that stopped short near the
        // centre would stay inside the radius as well.
        Assert.InRange(Vector2.Distance(worm.Middle, map.m_BossFence.m_CenterPos), 3, map.m_BossFence.m_CircularRadius);
    }

    [Fact]
    public void AChargeShovesTheHeroAndHurtsAtThePaceOfAnyTouchButAWalkDoesNotMoveHim()
    {
        var golem = Enter(BossNameCode.act1_golem1, distance: 2);
        var charge = Start<ChargeBehavior>(golem);
        PlayUntil(() => charge.isPunching);
        var stood = Hero.Position;
        // The charge is turned straight down and lined up with the hero's X, so the shove shows in
        // Y alone and can be read as stood.Y - Hero.Position.Y.
        golem.enemyDirection = -Vector2.UnitY;
        golem.Position = new Vector2(stood.X, golem.Position.Y);
        Assert.False(UserData.GetIsFinishTutItem(TutorialItem.Charge));
        PlayUntil(() => Health < HeroHealth);
        Assert.True(UserData.GetIsFinishTutItem(TutorialItem.Charge));
        Seconds(1);

        // Dividing the lost health by one doubled touch gives the number of hits. With m_DMGMelee
        // at 10 a touch costs 20, so 100 lost health counts as 5.
        Assert.InRange((HeroHealth - Health) / (golem.m_DMGMelee * 2), 4, 6);
        Assert.InRange(stood.Y - Hero.Position.Y, 1.5f, 4);
        Assert.True(golem.Middle.Y > Hero.Position.Y + 0.5f, "It has sunk into him");

        Start<MovingBehavior>(golem, 5);
        Seconds(0.1f);
        // His place is taken anew after the walk has begun, so what the charge did to him is not
        // counted against the walk.
        stood = Hero.Position;
        Seconds(2);
        Assert.InRange(Vector2.Distance(stood, Hero.Position), 0, 0.1f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void NoChargePressesTheHeroThroughTheFence(float haste)
    {
        var map = Scene.m_MissionController.m_MapController;
        BossFight.RaiseFence(map);
        var golem = Enter(BossNameCode.act1_golem1, distance: 2);
        golem.m_MoveSpeed *= haste;
        // Eight directions are tried, 0 to 350 degrees, with the golem in the centre and the hero
        // 4 units out, so that each charge presses him outward.
        for (int angle = 0; angle < 360; angle += 50)
        {
            Hero.Position = map.m_BossFence.m_CenterPos + Maths.Direction(angle) * 4;
            golem.Position = map.m_BossFence.m_CenterPos;
            Start<IdleBehavior>(golem, 1);
            var charge = Start<ChargeBehavior>(golem);
            // The wait also ends the moment the hero is outside, so a breach in the middle of a
            // charge is caught even if he would be back inside by its end.
            PlayUntil(() => !charge.IS_ACTIVE || !map.m_BossFence.Encloses(Hero.Position, 0.1f), 20);

            Assert.True(map.m_BossFence.Encloses(Hero.Position, 0.1f), $"Out at {angle} degrees");
        }
    }

    [Fact]
    public void PropsDoNotKeepABossFromTheHero()
    {
        var golem = Enter(BossNameCode.act1_golem1);
        foreach (float x in new[] { -0.6f, 0.6f })
            new SceneObject("Barrel") { Layer = Layer.PhysicsObject, Position = Hero.Position + new Vector2(x, 3) }.Add<CircleCollider>();

        // The barrels stand 3 units above the hero and 1.2 apart. Coming within 1.5 units of his
        // height means that the golem has got past them.
        PlayUntil(() => golem.Position.Y < Hero.Position.Y + 1.5f, 2.9f);
    }

    [Fact]
    public void AChargeHealsByItsFirstTouchesOnly()
    {
        var golem = Enter(BossNameCode.act1_golem1, distance: 2);
        // Health is taken first because healing stops at full health. With m_DMGMelee at 10, two
        // healing touches must leave 500 + 20 = 520, however often the charge touches him after
        // that.
        Hit(golem, 500);
        var charge = Start<PunchTowardBehavior>(golem);
        charge.SetAbsorbOnHit(2, 0.5f);
        PlayUntil(() => !charge.IS_ACTIVE);

        Assert.Equal(500 + 2 * golem.m_DMGMelee, golem.m_HP);
    }

    [Fact]
    public void AClipThatIsTakenAwayDoesNotHangTheFight()
    {
        var golem = Enter(BossNameCode.act1_golem1);
        var volley = Start<ShootingBehavior>(golem);
        // The volley loses its animation just after it starts, so it has to end without the clip's
        // help and hand over to idle.
        golem.m_SkeletonAnim.Rest();

        PlayUntil(() => !volley.IS_ACTIVE, 3);

        Assert.IsType<IdleBehavior>(golem.m_CurrentSkill);
    }

    [Fact]
    public void ADragonWithoutATargetAsksAgain()
    {
        var dragon = Enter(BossNameCode.act20_dragon4, distance: 14);
        Hero.m_ZombieTargetAttack.Enabled = false;
        Seconds(6);
        Assert.IsType<IdleBehavior>(dragon.m_CurrentSkill);

        // Nothing but the target changes here, so leaving idle within a second shows that the
        // dragon looks for one repeatedly and not just once.
        Hero.m_ZombieTargetAttack.Enabled = true;
        PlayUntil(() => dragon.m_CurrentSkill is not IdleBehavior, 1);
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(1.8f, false)]
    public void ARedEggHurtsWithinItsCircle(float distance, bool hurts)
    {
        var bug = Enter(BossNameCode.act3_bug3, distance: 30);
        TrashMan.spawn<BugEgg>(((Act3_Bug3)bug).m_RedEgg, Hero.Position + new Vector2(distance, 0))?.EggLaid(bug);
        // The egg must be harmless for 2 seconds and burst before 2.6. The health check in between
        // fails if it hurts early, and the two rows put the edge of its circle between 0.5 and 1.8
        // units.
        Seconds(2);
        Assert.Equal(HeroHealth, Health);

        Seconds(0.6f);
        Assert.Equal(hurts, Health < HeroHealth);
    }

    [Fact]
    public void ASwarmComesInFormationAndLeavesWithItsQueen()
    {
        var queen = Enter(BossNameCode.act17_bee3);
        queen.Behaviors.OfType<SummonSwarmBehavior>().Single().spawnPositions = [new(-1, 0), new(1, 0)];
        var swarm = Start<SummonSwarmBehavior>(queen, 1);
        // The bees are copied because enemiesSummoned drops the dead ones, as the count of 9
        // shows. Asked after the queen's death, it could no longer tell whether each bee had died.
        var bees = swarm.enemiesSummoned.ToList();
        Assert.Equal(10, bees.Count);

        bees[0].ForceDie();
        Assert.Equal(9, swarm.enemiesSummoned.Count());
        queen.ForceDie();
        Assert.DoesNotContain(bees, bee => bee.IS_ALIVE);
    }
}
