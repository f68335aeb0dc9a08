/*
 * Takes bosses through whole lives, from entry through their behaviours to death and entry again,
 * and checks that nothing dangerous outlasts them and nothing of one life shows in the next.
 * LiveOnce plays a boss until its behaviours are used and the hero is hurt, with KeepHeroNear
 * holding the two together and Kill ending it. Dangers and StateOf are what gets compared after a
 * death. Further tests cover the entry, the total health bar and a boss that dies or lacks a
 * target.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public class BossLifeTests : BossTest
{
    /// <summary>
    /// Built from the enum, so a new boss code is tested without an edit here. BossHarmTests takes
    /// its rows from this list too.
    /// </summary>
    public static TheoryData<BossNameCode> All => [.. Enum.GetValues<BossNameCode>().Where(code => code != BossNameCode.None)];

    /// <summary>
    /// Assert.Same wants the very same object from both lives. Only then does the second run show
    /// whether the first has left something behind in the boss.
    /// </summary>
    [Theory]
    [MemberData(nameof(All))]
    public void ABossUsesAllItsBehavioursHurtsTheHeroAndLeavesNothingBehindTwice(BossNameCode code) =>
        Assert.Same(LiveOnce(code), LiveOnce(code));

    [Theory]
    [MemberData(nameof(All))]
    public void KilledInAnyOfItsBehavioursABossLeavesNothingAndBeginsItsNextLifeClean(BossNameCode code)
    {
        var centre = RaiseFence().m_CenterPos;
        var boss = Enter(code, distance: 3);
        // Taken before a behaviour is forced, this is the state that each later life must begin
        // with. Every behaviour is cut short twice, after 0.4 and after 1.7 seconds, to catch it
        // in different phases.
        var fresh = StateOf(boss);
        for (int index = 0; index < boss.Behaviors.Count; index++)
        {
            foreach (float seconds in new[] { 0.4f, 1.7f })
            {
                boss.SwitchBehavior(boss.Behaviors[index], false, 0);
                Seconds(seconds);
                boss.m_NotFromGroup = true;
                boss.ForceDie();
                BossFight.ClearUp();
                PlayUntil(() => !boss.Object.Active, 4);
                Assert.Empty(Dangers);

                Hero.Position = centre;
                Assert.Same(boss, Enter(code, distance: 3));
                Assert.Equal(fresh, StateOf(boss));
            }
        }
    }

    [Theory]
    [MemberData(nameof(All))]
    public void ABossOutlastsAMinuteWithoutATargetAndThenFightsOn(BossNameCode code)
    {
        RaiseFence();
        var boss = Enter(code, distance: 3);
        Hero.m_ZombieTargetAttack.Enabled = false;
        // Both are needed: the hero's target is switched off so that none can be found, and the
        // one the boss already holds is dropped.
        boss.m_TargetAttack = null;
        Seconds(60);

        Hero.m_ZombieTargetAttack.Enabled = true;
        // The hooks are added only after the minute, so a behaviour begun without a target does
        // not count. A boss with a single behaviour is excused, as it may have no other to begin.
        bool hasBegunAnother = false;
        foreach (var behavior in boss.Behaviors.Where(behavior => behavior is not IdleBehavior))
            behavior.OnStartSkill += () => hasBegunAnother = true;
        PlayUntil(() => (hasBegunAnother || boss.Behaviors.Count == 1) && !boss.m_Attacking && boss.LiveTarget is not null, 30);
    }

    [Fact]
    public void ABossCannotBeHitBeforeItStepsOutOfItsEmblem()
    {
        var boss = (BossController)Place(BossNameCode.act1_golem1, new(0, 4), BossHealth);
        Seconds(1);
        // Assert.False over an "or" demands both: the body is hidden and the hit is refused.
        Assert.False(boss.m_AnimationHolder.ActiveSelf || Hit(boss, 10));

        PlayUntil(() => boss.IS_APPEAR_FINISH, 1);
        Assert.True(boss.m_AnimationHolder.ActiveSelf && Hit(boss, 10));
    }

    [Fact]
    public void TheBarFollowsTheHealthThatIsReallyLostAndGained()
    {
        // Each boss has 1000 health. The hit leaves 1700 of 2000 and the first healing gives 1800;
        // the second stops at the full 2000, and the blow of 5000 takes only the 1000 that are
        // there.
        var (first, second) = (Enter(BossNameCode.act1_golem1), Enter(BossNameCode.act1_worm1, -4));
        foreach (var boss in new[] { first, second })
        {
            Scene.AddBoss(boss);
            boss.m_OnHPUpdated = Scene.OnBossHPUpdated;
        }

        Hit(first, 300);
        first.HealEnemy(100, showText: false);
        Assert.Equal(1800, Scene.m_TotalCurrentBossHP);
        first.HealEnemy(900, showText: false);
        Assert.Equal(2000, Scene.m_TotalCurrentBossHP);
        Hit(first, 5000);
        Assert.Equal(1000, Scene.m_TotalCurrentBossHP);
        second.ForceDie();
        Assert.Equal(0, Scene.m_TotalCurrentBossHP);
    }

    [Fact]
    public void ADyingBossBeginsNothingMore()
    {
        var bug = Enter(BossNameCode.act3_bug3);
        PlayUntil(() => bug.m_CurrentSkill is MovingRandomlyBehavior);
        int eggs = SceneObject.FindAll<BugEgg>().Count();

        Hit(bug, BossHealth);

        // No time passes between the blow and these checks, so they see what the death itself sets
        // off, such as a next behaviour that lays an egg.
        Assert.Equal(eggs, SceneObject.FindAll<BugEgg>().Count());
        Assert.DoesNotContain(bug.Behaviors, behavior => behavior.IS_ACTIVE);
    }

    [Fact]
    public void ABossKilledInItsChargeBeginsItsNextLifeClean()
    {
        var golem = Enter(BossNameCode.act1_golem1);
        var charge = Start<ChargeBehavior>(golem);
        // Death comes while the touch modifier is raised for the charge, so the 1 in the next life
        // shows that it was put back.
        PlayUntil(() => charge.isPunching);
        Kill(golem);

        Assert.Same(golem, Enter(BossNameCode.act1_golem1));
        Assert.Equal(1, golem.m_ZombieDamBox?.m_DmgTouchModifier);
        Assert.IsType<MovingBehavior>(golem.m_CurrentSkill);
        Assert.Equal(golem.m_CurGun?.m_BulletsPerShot, ShotsOf(Start<ShootingBehavior>(golem)));
    }

    static IEnumerable<Component> Dangers =>
        [.. Pools, .. SceneObject.FindAll<EnemyProjectile>(), .. SceneObject.FindAll<E_Mover>().Where(enemy => enemy.IS_ALIVE)];

    /// <summary>
    /// A tuple compares by value, so two snapshots are equal only if each part is. Whatever else
    /// must not leak from one life into the next can be added here.
    /// </summary>
    static object StateOf(BossController boss) => (
        Colliders: string.Join(' ', boss.Object.GetAllInChildren<Collider>().Where(one => one.IsLive).Select(one => one.Object.Name)),
        boss.m_SkeletonAnim.Shadow,
        boss.m_ZombieDamBox?.m_DmgTouchModifier,
        boss.m_RigidBody.Mass,
        Turn: boss.m_AnimationHolder.LocalRotation,
        Body: boss.m_Collider.Offset,
        Overlay: boss.m_SkeletonAnim.Current(2).Name);

    BossController LiveOnce(BossNameCode code)
    {
        Hero.m_HeroDataCurrent.m_HP = HeroHealth;
        var boss = Enter(code);
        var unused = boss.Behaviors.ToHashSet();
        // This runs out before the limit of 200 seconds, so the wait ends by its own condition and
        // the assertions below can name what is missing.
        var overdue = Clock.Time + 180;
        PlayUntil(() =>
        {
            // A behaviour counts as used once another has replaced it and it has become
            // m_PreviousSkill. Walks count as soon as they are seen active.
            unused.RemoveWhere(behavior => behavior == boss.m_PreviousSkill || behavior is WalkBehavior { IS_ACTIVE: true });
            KeepHeroNear(boss);
            return unused.Count == 0 && Health < HeroHealth || Clock.Time > overdue;
        }, 200);
        Assert.True(unused.Count == 0, $"{code} never finished {string.Join(", ", unused.Select(behavior => behavior.GetType().Name))}");
        Assert.True(Health < HeroHealth, $"{code} never hurt the hero");

        Kill(boss);
        Assert.DoesNotContain(SceneObject.FindAll<E_Mover>(), enemy => enemy.IS_ALIVE);
        BossFight.ClearUp();
        return boss;
    }

    // There is no fence to keep the two together. Some bosses choose by how near he is, so he steps back now and then.
    static void KeepHeroNear(BossController boss)
    {
        if (boss is GreatDragonBoss) Hero.Position = boss.Position - Vector2.UnitY * 1.5f;
        else if ((Hero.Position - boss.Position).Length() > 5)
            Hero.Position = boss.Position + Dice.Direction * (Dice.Chance(0.5f) ? 1.5f : 4.8f);
        else if (Clock.Time % 20 < Clock.Delta) Hero.Position = boss.Position + Dice.Direction * 4.8f;
    }

    void Kill(BossController boss)
    {
        // As if it had split off another, so that no loot interrupts the test.
        boss.m_NotFromGroup = true;
        Assert.True(Hit(boss, BossHealth));
        // The boss is handed back only when its object is inactive, so callers look at a finished
        // death.
        PlayUntil(() => !boss.Object.Active, 4);
    }
}
