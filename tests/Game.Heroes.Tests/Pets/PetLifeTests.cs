/*
 * Follows a pet through its life: joining from the loadout, trailing the hero, being hurt,
 * fainting, being rescued or dying, and strolling on a menu screen. Kennel brings the pets, and
 * Faint takes one to zero health for the tests that start there. Time is played in seconds, and
 * many checks depend on exact spans, such as the rescue, which needs 5 seconds in all. Hits
 * records what the pets strike, so an empty list shows that a pet is out of action.
 */
using System.Numerics;
using Gildrun.Battle;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Pets;

namespace Gildrun.Tests;

/// <summary>Coming along, keeping up, fainting and being raised.</summary>
public sealed class PetLifeTests : SkillTest
{
    public static TheoryData<string> Kinds => Kennel.Kinds;

    /// <summary>
    /// A pet carries several hitboxes told apart by tag, and damage is dealt to a collider, so the
    /// tests choose which one is struck.
    /// </summary>
    static Collider HitboxOf(BasePetController pet, string tag) => Some(pet.Object
        .GetAllInChildren<PetHitboxController>().Select(box => box.Get<Collider>()).FirstOrDefault(box => box?.Tag == tag));

    [Fact]
    public void EachPetOfTheLoadoutComesOnceAndAsStrongAsTheRunsHeroMakesIt()
    {
        Assert.Equal(0, DBHelper.GetUserPropertyInt(GameConfigManager.PET_DEPLOY_TIME));
        // A uid without a row, a merge material and an empty slot bring no pet, and such a
        // deployment isn't counted.
        Assert.Empty(Kennel.Deploy("gone", Kennel.Own(PetUtils.CreateMergeMaterialNameCode(), rarity: 3, level: 0).uid, ""));
        Assert.Equal(0, DBHelper.GetUserPropertyInt(GameConfigManager.PET_DEPLOY_TIME));

        Gear.m_HP = 2000;
        Gear.m_Dmg = 300;
        var row = Kennel.Own("Kitten", rarity: 5, level: 12);
        // The same uid in two slots brings one pet. Three uids are passed again, so the slots
        // filled above are all overwritten.
        var pet = Assert.Single(Kennel.Deploy(row.uid, row.uid, "gone"));
        // The hero's HP and attack of this run, set just above, feed the pet's stats, so they must
        // be in place before Deploy.
        var expected = Some(PetModel.CalcStat(row, 2000, 300));
        Assert.Equal((expected.m_HP, expected.m_ATK), (pet.m_PetModel.m_HP, pet.m_PetModel.m_ATK));
        Assert.Equal((expected.m_HP, PlayTeam.Team_A), (pet.m_CurrentHP, pet.m_Hero.m_PlayTeam));
        Assert.Equal(1, DBHelper.GetUserPropertyInt(GameConfigManager.PET_DEPLOY_TIME));
    }

    [Fact]
    public void EveryPerkOfEveryPetMakesItStronger()
    {
        foreach (var row in DBHelper.GetListPet())
        {
            // Keeps the grades that Tier maps to themselves and leaves out steps in between, which
            // need not add a perk.
            var strength = Enumerable.Range(0, Rarities.Count).Where(grade => Rarities.Tier((ItemRarity)grade) == (ItemRarity)grade)
                .Select(grade => PerksOf(row.namecode, grade)).ToList();
            // Holds only for strictly rising values: 0.1, 0.2, 0.2 would lose its repeat on the
            // left and no longer match.
            Assert.Equal(strength.Order().Distinct(), strength);
        }

        static float PerksOf(string kind, int grade)
        {
            var pet = Some(PetModel.CalcStat(Kennel.Own(kind, grade), 1000, 100));
            return pet.m_BonusHPPercent + pet.m_BonusATKPercent + pet.m_CritRate + pet.m_CritDmg;
        }
    }

    [Theory, MemberData(nameof(Kinds))]
    public void KeepsUpWithARunningHeroAndStandsStillBesideAWaitingOne(string kind)
    {
        var pet = Kennel.Bring(kind);
        Controls.Stick = Vector2.UnitX;
        Seconds(4);
        Assert.InRange(Vector2.Distance(pet.Position, Hero.Position), 0, 3.5f);

        Controls.Stick = Vector2.Zero;
        Seconds(2);
        var place = pet.Position;
        int clips = 0;
        // Counting starts catches an idle clip that is begun over and over, which its name alone
        // would not reveal.
        pet.m_SkeletonAnim.Started += _ => clips++;
        Seconds(1);
        Assert.Equal((place, 0, "idle"), (pet.Position, clips, pet.m_SkeletonAnim.Current().Name));
    }

    [Fact]
    public void TouchAndBulletsHurtItAMomentApartAndInWholePoints()
    {
        var pet = Kennel.Bring("Kitten");
        float health = pet.m_CurrentHP;
        Victims.HurtCompanion(HitboxOf(pet, GameTag.PET), Hit(12.7f), null);
        Victims.HurtCompanion(HitboxOf(pet, GameTag.PET_HITBOX), Hit(50), null);
        // 12.7 costs 12 points, and the 50 that follows at once costs nothing, though it strikes
        // another hitbox. A quarter of a second later damage counts again: 12 + 5 = 17.
        Assert.Equal(health - 12, pet.m_CurrentHP);
        Seconds(0.25f);
        Victims.HurtCompanion(HitboxOf(pet, GameTag.PET_HITBOX), Hit(5), null);
        Assert.Equal(health - 17, pet.m_CurrentHP);

        // Enemies go for the hero all the same, and hurt a pet that is in their way.
        Hero.Position = new Vector2(6, 0);
        pet.Position = new Vector2(0, 0);
        // The hero is far to the right, so the enemy's way to him leads through the pet at the
        // origin.
        var enemy = Place(EnemyNameCode.act1_orc1, new Vector2(-0.3f, 0));
        Assert.Same(Hero.m_ZombieTargetAttack, enemy.m_TargetAttack);
        health = pet.m_CurrentHP;
        PlayUntil(() => pet.m_CurrentHP < health, 3);
    }

    [Fact]
    public void AFaintedPetLiesWhereItFellUntilItsHeroHasStoodByItLongEnough()
    {
        Assert.False(UserData.GetIsFinishTutItem(TutorialItem.Pet));
        var pet = Faint("Puppy");
        Assert.True(UserData.GetIsFinishTutItem(TutorialItem.Pet));
        var place = pet.Position;
        Hero.Position = place + new Vector2(5, 0);
        // An enemy within reach, so that zero hits prove the pet is out of action and not merely
        // without a target.
        Dummy(place.X + 1);
        Seconds(2);
        Assert.Equal((true, place, 0), (pet.IS_FAINTED, pet.Position, Hits.Count));

        Hero.Position = place;
        Seconds(3);
        Hero.Position = place + new Vector2(5, 0);
        Seconds(1);
        // Three of 5 seconds make 0.6, and one second away takes off 0.2. The remaining 0.6 needs
        // 3 seconds more, so after 2.9 the pet still lies there and within another 0.3 it is up,
        // with full health.
        Assert.Equal(0.4, pet.m_Rescuer.percentOfRescue, 0.02);
        Hero.Position = place;
        Seconds(2.9f);
        Assert.True(pet.IS_FAINTED);

        PlayUntil(() => !pet.IS_FAINTED, 0.3f);
        Assert.Equal(pet.m_PetModel.m_HP, pet.m_CurrentHP);
        PlayUntil(() => Hits.Count > 0, 4);
    }

    [Fact]
    public void ADeadPetIsRaisedByNoHeroButByTheNextFight()
    {
        var pet = Faint("Kitten");
        pet.Die();
        Hero.Position = pet.Position;
        Dummy(pet.Position.X + 1);
        // Longer than the 5 seconds that would raise a fainted pet.
        Seconds(6);
        Assert.Equal((false, false, 0, 0), (pet.IS_ALIVE, pet.IS_ACTIVE, pet.m_CurrentHP, Hits.Count));

        pet.Revive();
        pet.Activate();
        PlayUntil(() => Hits.Count > 0, 4);
    }

    [Fact]
    public void TheBossesFenceTakesInThoseWhoLieOutsideAndLeavesThemFainted()
    {
        var pet = Faint("Kitten");
        Hero.Position = new Vector2(20, 10);
        var map = Scene.m_MissionController.m_MapController;
        BossFight.RaiseFence(map);
        // KeepInArena returns a point inside unchanged, so equality means that the pet, left far
        // from the hero before, now lies within the fence.
        Assert.Equal(pet.Position, BossFight.KeepInArena(map, pet.Position, 0.4f));
        Assert.InRange(Vector2.Distance(pet.Position, Hero.Position), 0, 3);
        Assert.True(pet.IS_FAINTED);
    }

    [Fact]
    public void PetsStandStillInAPauseAndAfterTheEndButNotOverARevive()
    {
        var pet = Kennel.Bring("Kitten", rest: 0.5f);
        Dummy(2.5f);
        PlayUntil(() => Hits.Count > 0, 4);
        InGameManager.PauseGame();
        // Lets the frame in progress settle before the position is noted. With a rest of 0.5
        // seconds, the 2 that follow would otherwise see several strikes.
        Frames(5);
        var place = pet.Position;
        Hits.Clear();
        Seconds(2);
        Assert.Equal((place, 0), (pet.Position, Hits.Count));
        InGameManager.ResumeGame();

        // The hero has to be mortal for KillHero to work; the pet must then fight on after his
        // respawn.
        Hero.CAN_NOT_DIE = false;
        KillHero();
        Hero.DoRespawn(timeWait: 0, force: true, autoRevive: false);
        Seconds(0.5f);
        Dummy(2.5f);
        PlayUntil(() => Hits.Count > 0, 6);

        BattlePets.Dismiss();
        // Shots already under way may still land in this second, so Hits is cleared only
        // afterwards.
        Seconds(1);
        Hits.Clear();
        Seconds(2);
        Assert.Empty(Hits);
        Assert.False(pet.IS_ACTIVE);
    }

    [Fact]
    public void OnAScreenItStrollsInsideItsRoomWithNothingOfABattleAboutIt()
    {
        // Moved and scaled, so that a pet that mixed up world and local coordinates would leave
        // its room.
        var meadow = new SceneObject("Meadow") { Position = new Vector2(100, 100), LocalScale = new Vector2(2) };
        var pet = Some(Some(GameUtils.LoadPrefabPet("Slime")).Instantiate(meadow).Get<BasePetController>());
        pet.SetStat(Some(PetModel.CalcStat(Kennel.Own("Slime"), 1000, 100)));
        pet.SetIdleStateMachine(1.5f, 1, 1, 4, 2);
        pet.InitializeIdlePet();
        pet.ActivateIdleState();
        pet.Object.LocalPosition = new Vector2(2, 1.5f);
        HashSet<Vector2> rests = [];
        for (int second = 0; second < 40; second++)
        {
            Seconds(1);
            var place = pet.Object.LocalPosition;
            // Clamping changes nothing only for a point inside, so this keeps the pet between (1,
            // 1) and (4, 2) in local units.
            Assert.Equal(Vector2.Clamp(place, new Vector2(1, 1), new Vector2(4, 2)), place);
            if (pet.m_SkeletonAnim.Current().Name == "idle") rests.Add(place);
        }
        // Resting places are a set, so seconds spent on one spot count once. Too few would mean it
        // hardly strolls, too many that it stops all the time.
        Assert.InRange(rests.Count, 4, 8);
        Assert.Empty(pet.Object.GetAllInChildren<BloodBar>());
        Assert.Equal(0, Physics.OverlapCircle(pet.Position, 3, Layer.HeroHitBox).Count);
    }

    static BasePetController Faint(string kind)
    {
        var pet = Kennel.Bring(kind, rest: 1);
        // Even infinite damage leaves health at exactly 0, and the pet fainted rather than dead.
        Victims.HurtCompanion(HitboxOf(pet, GameTag.PET), Hit(float.PositiveInfinity), null);
        Assert.Equal((true, 0), (pet.IS_FAINTED, pet.m_CurrentHP));
        return pet;
    }
}
