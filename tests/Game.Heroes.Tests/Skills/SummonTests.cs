/*
 * Follows summoned fighters from their arrival through their blows to their end, and checks when
 * they come, how many there may be and whom they strike. Helpers bring each kind onto the field in
 * a known state: CallDog skips the collecting of parts, CallOneMonkey leaves a single monkey, and
 * PlantScarecrow has the hero kill a weak enemy. Blows are read from Hits, which knows dummies
 * only, or from a boss's health. Where a blow must be the summon's own, the hero's weapon is
 * locked first.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Those who fight for the hero: dog, monkeys, shadows, gingerbread men and scarecrows.</summary>
public sealed class SummonTests : SkillTest
{
    static MapControllerGenerate Map => Scene.m_MissionController.m_MapController;

    [Theory]
    [InlineData(PerkType.WukongClone)]
    [InlineData(PerkType.DogPuppet)]
    public void ASummonGetsAtAGreatDragon(PerkType perk)
    {
        var dragon = (BossController)Place(BossNameCode.great_ice_dragon_boss_slayer, new(0, 3.4f), health: 1e6f);
        PlayUntil(() => dragon.m_CurrentSkill is IdleBehavior, 15);
        dragon.SwitchBehavior(dragon.Rotation.Move.Behavior, true, 100);

        var skill = Give(perk);
        // The dog has to be earned by standing at its part for about two seconds; the monkeys need
        // nothing of the kind.
        if (skill is DogPuppetSkill) StandAt(Assert.Single(OnField<DogPuppetPart>()).Position, 2.1f);
        Hero.Position = Vector2.Zero;

        PlayUntil(() => dragon.m_HP < dragon.m_HP_Original, 15);
    }

    [Fact]
    public void TheDogComesWithItsLowerHalfAndAfterwardsNeedsBoth()
    {
        var skill = (DogPuppetSkill)Give(PerkType.DogPuppet);
        var lower = Assert.Single(OnField<DogPuppetPart>());
        Assert.Equal(DogPuppetPartType.Lower, lower.partType);
        Assert.InRange(lower.Position.Length(), 3, 6);
        // Only the lower half is asked for the first time, so the upper one is refused.
        Assert.False(skill.CollectPart(DogPuppetPartType.Upper));

        StandAt(lower.Position, 1.5f);
        // Stepping away costs progress. The times fit a need of two seconds that drains as fast as
        // it fills: 1.5 - 0.5 + 0.9 = 1.9 brings no dog, and 0.2 more makes 2.1.
        StandAt(lower.Position + new Vector2(3, 0), 0.5f);
        StandAt(lower.Position, 0.9f);
        Assert.Empty(OnField<DogPuppet>());
        Seconds(0.2f);
        // Activating again while the dog is out must neither add a second dog nor lay out a part.
        skill.ActivateSkill();
        Assert.Single(OnField<DogPuppet>());
        Assert.Empty(OnField<DogPuppetPart>());

        Seconds(skill.m_CurrentSkillStat.duration);
        PlayUntil(() => OnField<DogPuppet>().Count == 0, 2);
        // After the dog's time is up, the halves are wanted one at a time in the order of the
        // enum, and the dog returns only after the last.
        foreach (var wanted in Enum.GetValues<DogPuppetPartType>())
        {
            var part = Assert.Single(OnField<DogPuppetPart>());
            Assert.Equal(wanted, part.partType);
            StandAt(part.Position, 2.05f);
        }
        Assert.Single(OnField<DogPuppet>());

        skill.DeactiveSkill();
        Assert.Empty(OnField<DogPuppet>());
        // With the dog taken away, a fresh activation starts the collecting from the upper half;
        // the single lower half was for the first call only.
        skill.ActivateSkill();
        Assert.Equal(DogPuppetPartType.Upper, Assert.Single(OnField<DogPuppetPart>()).partType);
    }

    [Fact]
    public void AHalfOfTheDogLiesInNoPropAndMovesInsideABossFence()
    {
        var skill = (DogPuppetSkill)Give(PerkType.DogPuppet);
        var rock = new SceneObject("Rock") { Layer = Layer.PhysicsObject, Position = new Vector2(3, 0) }.Add<CircleCollider>();
        rock.Radius = 2;
        // Asked many times over, since one good spot could be luck. The rock covers x from 1 to 5
        // at the hero's height.
        for (int attempt = 0; attempt < 50; attempt++) Assert.False(rock.Contains(skill.GetPartSpawnPos(DogPuppetPartType.Upper)));
        rock.Object.Hide();

        var part = Assert.Single(OnField<DogPuppetPart>());
        part.Position = new Vector2(0, 30);
        // The part lies far off at y = 30 when the fence goes up, and within two frames it must be
        // inside.
        BossFight.RaiseFence(Map);
        Frames(2);
        Assert.True(Map.m_BossFence.Encloses(part.Position, margin: -0.5f));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 3)]
    public void TheDogLandsOnItsFoesStrikesByItsLevelAndBursts(int level, int hitsOfAStrike)
    {
        var dummy = Dummy(1.2f);
        // Keeps a blow from pushing the dummy out of reach before the next one.
        dummy.m_RigidBody.FreezePosition = true;
        var dog = CallDog(level);
        PlayUntil(() => dog.m_CurrentState == PetState.Attack);
        PlayUntil(() => dog.m_CurrentState != PetState.Attack);
        // The landing counts as one hit and the strike adds its own: 1 + 3 = 4 at level 3. The
        // burst below makes it 5.
        Assert.Equal(1 + hitsOfAStrike, HitsOn(dummy));

        dog.Die();
        PlayUntil(() => !dog.IsLive);
        Assert.Equal(2 + hitsOfAStrike, HitsOn(dummy));
        Assert.All(Hits, hit => Assert.Equal(SkillDamage(PerkType.DogPuppet, level), hit.Damage, 0.01));
    }

    [Fact]
    public void TheDogStaysWithItsHeroWhileMonkeysRoam()
    {
        var far = Dummy(9);
        var dog = CallDog(level: 1);
        Seconds(5);
        // The dummy at 9 is left alone for five seconds while the dog keeps near the hero. The
        // same dummy then serves as the target that monkeys do reach.
        Assert.InRange(dog.Position.X, 2, 3.2f);
        Assert.Empty(Hits);

        Give(PerkType.WukongClone);
        PlayUntil(() => HitsOn(far) > 0);
    }

    [Fact]
    public void AMonkeyArrivesWithItsSpecialStrikeAndMakesItAgainAfterThreePlainOnes()
    {
        // Called before there is an enemy, so that the first entry in Hits is the arriving
        // monkey's first strike.
        var monkey = CallOneMonkey();
        Dummy(1).m_RigidBody.FreezePosition = true;
        PlayUntil(() => Hits.Count == 6, 20);
        float plain = SkillDamage(PerkType.WukongClone, level: 1);
        Assert.Equal([1.5f, 1, 1, 1, 1.5f, 1], Hits.Select(hit => MathF.Round(hit.Damage / plain, 2)));
        // Shows that all six hits came from one monkey and that the second 1.5 was not the arrival
        // of another.
        Assert.True(monkey.IsLive);
    }

    [Fact]
    public void OneMonkeyMoreThanTheCapIsCalledAndAllGoWithTheSkill()
    {
        var skill = GiveTuned(PerkType.WukongClone, perk =>
        {
            perk.m_Data["max_spawn"] = 3;
            // Far more than the cap, so that the cap decides the number: 3 gives 4 monkeys.
            perk.m_ActivePerkStats[0].projectileCount = 9;
        });
        Seconds(0.4f);
        Assert.Empty(OnField<WukongClone>());
        Seconds(0.2f);
        Assert.Equal(4, OnField<WukongClone>().Count);
        skill.DeactiveSkill();
        Assert.Empty(OnField<WukongClone>());
    }

    [Fact]
    public void AMonkeyDoesNotFollowAnEnemyThatThePoolHasHandedOutAgain()
    {
        var monkey = CallOneMonkey();
        var first = Dummy(8);
        // Slightly farther than the first enemy, so the monkey sets out to the right, towards 8.
        Dummy(-9);
        PlayUntil(() => monkey.m_CurrentState == PetState.Pursue);
        first.DoDisappear();
        // Proves that the pool gave back the same object. A monkey that held on to the reference
        // alone would now run right to 15; it has to turn left to -9.
        Assert.Same(first, Dummy(15));
        Seconds(1);
        Assert.True(monkey.Position.X < -1);
    }

    [Theory]
    [InlineData(PerkType.DogPuppet)]
    [InlineData(PerkType.WukongClone)]
    [InlineData(PerkType.ShadowClones)]
    [InlineData(PerkType.SugarRush)]
    [InlineData(PerkType.SoulReaver)]
    public void ASummonAmongThePostsOfTheFenceStrikesAVeryWideBoss(PerkType type)
    {
        BossFight.RaiseFence(Map);
        var fence = Map.m_BossFence;
        var top = fence.m_CenterPos + new Vector2(0, fence.m_CircularRadius - 1);
        Hero.Position = top;
        var boss = Place(BossNameCode.act1_golem1, top, health: 1e7f);
        boss.ForceAppearFinish();
        boss.Object.LocalScale = new Vector2(1.5f);
        // Puts the boss's middle half its height plus 0.7 below the summoning spot, so a boss 4
        // high has its middle 2.7 below. The scale must be set before this, as the bounds are read
        // here.
        boss.Position += top - new Vector2(0, boss.m_Collider.Bounds.Height / 2 + 0.7f) - boss.Middle;
        boss.StartFreezing(1000);
        boss.m_RigidBody.FreezePosition = true;

        if (type == PerkType.DogPuppet) CallDog(level: 1);
        else if (type == PerkType.SoulReaver) PlantScarecrow(top);
        else Give(type);
        PlayUntil(() => OnField<Summon>().Exists(summon => summon.IS_ACTIVE));
        // From here on the hero adds no damage of his own, and decoys get enough health to outlast
        // the wait.
        Hero.LOCK_WEAPON = true;
        OnField<DecoyHealth>().ForEach(health => health.SetHP(1e6f));
        // Lets blows already under way land before the health is noted, so that a later drop comes
        // from the summon.
        Seconds(1);
        float before = boss.GetHPRatio();
        PlayUntil(() => boss.GetHPRatio() < before, 4);
    }

    [Fact]
    public void ShadowsStandAtTheHeroAndInViewAndThrowAtTheNearestOnly()
    {
        var near = Dummy(1);
        Dummy(2);
        Gear.m_CrossbowDmgBonus = 1;
        var row = Give(PerkType.ShadowClones, 2).m_CurrentSkillStat;
        Seconds(0.6f);
        var clones = OnField<NinjaClone>();
        Assert.Equal(row.projectileCount, clones.Count);
        Assert.All(clones, clone => Assert.True(InGameManager.CheckPointInsideCamera(clone.Position)));
        // RemoveAll returns how many it took out, and so checks that exactly one shadow stands at
        // the hero. The list keeps the others, which are ended next, leaving one thrower to count.
        Assert.Equal(1, clones.RemoveAll(clone => clone.Position == Hero.Position));
        clones.ForEach(clone => clone.ForceEnd());

        Seconds(row.duration + 1);
        Assert.Empty(OnField<NinjaClone>());
        Assert.InRange(HitsOn(near), 8, 10);
        Assert.Equal(Hits.Count, HitsOn(near));
        Assert.All(Hits, hit => Assert.Equal(SkillDamage(PerkType.ShadowClones, 2), hit.Damage, 0.01));
    }

    [Fact]
    public void GingerbreadMenRollToTheFirstEnemyUpToTheirCapWhichAResumeForgets()
    {
        Dummy(3).m_RigidBody.FreezePosition = true;
        var skill = GiveTuned(PerkType.SugarRush, perk =>
        {
            perk.m_Data["gingerman_CD"] = 0.1f;
            perk.m_Data["gingerman_max_count"] = 2;
            perk.m_ActivePerkStats[0].duration = 60;
        });
        Assert.Empty(OnField<Gingerman>());
        // The pattern needs at least one gingerbread man, the first of whom has stopped rolling;
        // an empty list does not match.
        PlayUntil(() => OnField<Gingerman>() is [{ IsRolling: false }, ..]);
        Assert.InRange(OnField<Gingerman>()[0].Position.X, 1.5f, 3.5f);
        Seconds(4);
        Assert.Equal(2, OnField<Gingerman>().Count);

        skill.DeactiveSkill();
        skill.ActivateSkill();
        Seconds(4);
        // The two men from before stay on the field, but no longer count towards the cap of 2, so
        // two more join them.
        Assert.Equal(4, OnField<Gingerman>().Count);
    }

    [Theory]
    [InlineData(PerkType.SugarRush)]
    [InlineData(PerkType.SoulReaver)]
    public void ASummonWithHealthLosesWholeNumbersAtMostFiveTimesASecond(PerkType type)
    {
        Dummy(4.5f);
        if (type == PerkType.SoulReaver) PlantScarecrow(new Vector2(-3, 0));
        else Give(type);
        PlayUntil(() => OnField<Summon>().Count > 0);
        var summon = OnField<Summon>()[0];
        var health = Some(summon.m_Health);
        var hitbox = Some(Some(health.Object.GetInChildren<HeroIllusionHitboxController>()).Get<Collider>());
        Victims.Strike(hitbox, Hit(5), null);
        // A strike before the summon is active takes nothing, and it still has its full health.
        Assert.Equal(Perk(type).m_ActivePerkStats[0].hpRatio * Gear.m_HP, health.currentHP);

        PlayUntil(() => summon.IS_ACTIVE);
        health.SetHP(10.5f);
        Victims.Strike(hitbox, Hit(7.9f), null);
        Victims.Strike(hitbox, Hit(7.9f), null);
        // Of two strikes at the same moment one counts, and only its whole part: 10.5 - 7 = 3.5.
        Assert.Equal(3.5f, health.currentHP);
        Seconds(0.25f);
        Victims.Strike(hitbox, Hit(3), null);
        // The pause of 0.25 seconds is longer than the fifth of a second between losses. 3.5 - 3
        // leaves 0.5, and less than one whole point already means death.
        Assert.Equal(PetState.Die, summon.m_CurrentState);
        PlayUntil(() => !summon.IsLive, 2);
    }

    [Fact]
    public void TheScythesKillsLeaveScarecrowsWhenTheirBodiesGoUpToTheCap()
    {
        EnemyController[] victims = [.. Enumerable.Range(-1, 3).Select(row => Frail(new Vector2(1.2f, row * 0.5f)))];
        var skill = GiveSureScythe(PerkType.DemonScythe);
        PlayUntil(() => victims.All(victim => !victim.IS_ALIVE));
        // The victims are dead, but their bodies are still there. Scarecrows come only when the
        // bodies go, and three kills then give two of them.
        Assert.Empty(OnField<Scarecrow>());
        PlayUntil(() => victims.All(victim => !victim.IsLive));
        Assert.Equal(2, OnField<Scarecrow>().Count);

        // The pool hands the same bodies out again, and the scarecrows' kills leave nothing.
        Hero.LOCK_WEAPON = true;
        // Frees a place under the cap; otherwise a full field could be the reason why the next
        // kill leaves nothing.
        OnField<Scarecrow>()[1].Die();
        PlayUntil(() => OnField<Scarecrow>().Count == 1);
        var next = Frail(OnField<Scarecrow>()[0].Position + Vector2.UnitX);
        PlayUntil(() => !next.IsLive);
        Assert.True(OnField<Scarecrow>().TrueForAll(scarecrow => scarecrow.m_CurrentState != PetState.Appearing));

        skill.DeactivateSkill();
        Assert.Empty(OnField<Scarecrow>());
    }

    [Fact]
    public void TheGrownScarecrowDrawsMobsAndEveryFourthSwingGoesAllRound()
    {
        var scarecrow = PlantScarecrow(new Vector2(0, 3));
        var before = Dummy(1, 3);
        var behind = Dummy(-1.6f, 3);
        before.m_RigidBody.FreezePosition = true;
        Some(scarecrow.m_Health).SetHP(1e6f);
        PlayUntil(() => HitsOn(behind) > 0);
        // The dummy behind is first hit by the swing that goes all round, and by then the one in
        // front has taken four: three plain swings and that one.
        Assert.Equal(4, HitsOn(before));
        Assert.Same(Some(scarecrow.m_Health).m_Target, before.m_TargetAttack);
    }

    static DogPuppet CallDog(int level)
    {
        ((DogPuppetSkill)Give(PerkType.DogPuppet, level)).CollectPart(DogPuppetPartType.Lower);
        // Hands over the lower half directly, which is enough for the first dog, and so spares the
        // test the standing.
        return Assert.Single(OnField<DogPuppet>());
    }

    static HeroActiveSkill GiveSureScythe(PerkType type) => GiveTuned(type, perk =>
    {
        // A rate of 1 makes each kill of the scythe leave a scarecrow, as long as the cap allows.
        perk.m_Data["scarecrowRate"] = 1;
        perk.m_ActivePerkStats[0].duration = 60;
    });

    /// <summary>
    /// Dies at the first blow. Unlike Dummy it has no handler for Hits, so its death does not
    /// disturb the counts of a test.
    /// </summary>
    static EnemyController Frail(Vector2 at)
    {
        var enemy = Place(EnemyNameCode.act1_orc1, at, health: 1);
        enemy.ForceAppearFinish();
        enemy.StartFreezing(1000);
        return enemy;
    }

    WukongClone CallOneMonkey()
    {
        GiveTuned(PerkType.WukongClone, perk =>
        {
            perk.m_Data["monkey_spawn_range"] = 0;
            perk.m_ActivePerkStats[0].projectileCount = 1;
            perk.m_ActivePerkStats[0].duration = 60;
        });
        PlayUntil(() => OnField<WukongClone>().Count > 0);
        return Assert.Single(OnField<WukongClone>());
    }

    /// <summary>By a kill of the grown scythe, after which the hero holds still.</summary>
    Scarecrow PlantScarecrow(Vector2 at)
    {
        var stood = Hero.Position;
        // The hero goes there before he gets the scythe, so that the victim 0.6 away is within its
        // reach.
        Hero.Position = at;
        var victim = Frail(at + new Vector2(0.6f, 0));
        GiveSureScythe(PerkType.SoulReaver);
        PlayUntil(() => !victim.IS_ALIVE);
        Scene.ClearAllMapItems();
        // Locked as soon as the victim is dead, so that the hero strikes nobody else while the
        // body fades. The scarecrow appears only once the body is gone.
        Hero.LOCK_WEAPON = true;
        PlayUntil(() => !victim.IsLive);
        Hero.Position = stood;
        var scarecrow = Assert.Single(OnField<Scarecrow>());
        // Moved to the exact spot, since the victim died a little to the right of it.
        scarecrow.Position = at;
        return scarecrow;
    }

    /// <summary>
    /// Moves the hero at once, without walking, and leaves him there afterwards.
    /// </summary>
    void StandAt(Vector2 place, float seconds)
    {
        Hero.Position = place;
        Seconds(seconds);
    }
}
