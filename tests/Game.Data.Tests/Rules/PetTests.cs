using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Pets;
using Gildrun.Net;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.Tests;

/// <summary>Feeding, merging and giving up pets.</summary>
public sealed class PetTests : GuestTest
{
    const string Kitten = "Kitten", Puppy = "Puppy", Wood = "merge_material_pet";

    public PetTests() => DBHelper.ReplaceItems<DBPlayerPetItem>([]);

    static (long Gold, long Ruby, int Food, int Special) Purse => (Data.gold, Data.ruby, State.pet_material, State.pet_evolve_material);

    // Each level costs 100 gold, 5 rubies, 10 food and 1 of the special food. The first reason that the player reads is the first here.
    [Theory]
    [InlineData(10, 0, 0, 0, 0, ErrorCode.EQUIPMENT_LEVEL_LIMIT, 0)]
    [InlineData(1, 0, 0, 0, 0, ErrorCode.PET_NOT_ENOUGH_EVOLVE_MATERIAL, 0)]
    [InlineData(1, 99, 4, 9, 1, ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD, 0)]
    [InlineData(1, 100, 4, 9, 1, ErrorCode.RUBY_NOT_ENOUGH, 0)]
    [InlineData(1, 100, 5, 9, 1, ErrorCode.PET_NOT_ENOUGH_MATERIAL, 0)]
    [InlineData(1, 100, 5, 10, 1, ErrorCode.NONE, 1)]
    [InlineData(1, 999, 99, 39, 9, ErrorCode.NONE, 3)]
    [InlineData(8, 999, 99, 99, 9, ErrorCode.NONE, 2)]
    public void FeedingTakesWhatTheCheckSaidOrNothing(int level, int gold, int ruby, int food, int special, int code, int levels)
    {
        Hold(gold, ruby, food, special);
        var pet = Own(level: level);
        var check = PetUtils.GetUpgradeValue(pet);

        var answer = APIHelper.DoUpgradeMaxPet(check, pet);

        Assert.Equal((code, levels, code, levels > 0), (check.error_code, check.maxlevelup, answer.error_code, answer.success > 0));
        Assert.Equal((gold - 100L * levels, ruby - 5L * levels, food - 10 * levels, special - levels), Purse);
        Assert.Equal(level + levels, Stored(pet)?.m_Level);
        Assert.Equal(levels > 0 ? level + levels : 0, State.GetGameAchievementPoint("PetLevel"));
    }

    [Fact]
    public void AStaleScreenNeitherPaysNorPassesTheTop()
    {
        Hold(150, 99, 99, 9);
        var (one, other) = (Own(), Own());
        var check = PetUtils.GetUpgradeValue(one);

        Assert.Equal(1, APIHelper.DoUpgradePet(check, one).success);
        Assert.All([APIHelper.DoUpgradePet(check, one), APIHelper.DoUpgradeMaxPet(check, other), APIHelper.DoUpgradePet(check, other)],
            refusal => Assert.Equal(0, refusal.success));
        Assert.Equal((50L, 2, 1), (Data.gold, Stored(one)?.m_Level, Stored(other)?.m_Level));

        APIHelper.DoScrap(other);
        var before = Purse;
        Assert.All<BaseResponse>(
            [APIHelper.DoScrap(other), APIHelper.DoEquipPet(other, PetSlot.main), APIHelper.DoLevelDownPet(other), APIHelper.DoDowngradePet(other)],
            refusal => Assert.Equal(0, refusal.success));
        Assert.Equal(before, Purse);
    }

    [Fact]
    public void ALadderOfMergesAndBackKeepsLevelTrainingAndPlace()
    {
        var main = Own(Kitten, Common, level: 7);
        State.SetTrait(2, "HP_S", main.m_Uid);
        State.training_times[main.m_Uid] = 4;

        for (var rarity = Common; rarity < Mythical; rarity++)
        {
            var rule = PetUtils.GetPetMergeRequireForInput(main);
            PetModel?[] set = [main, Material(rule), rule.m_NumberMaterial > 1 ? Material(rule) : null];
            APIHelper.DoEquipPet(main, PetSlot.main_2);
            Refused([main, set[1], rule.m_NumberMaterial > 1 ? null : Material(rule)]);
            Refused([main, main, set[2]]);

            var made = APIHelper.DoFusePet(set).data?.new_pet;
            main = Some(DBHelper.GetPetModelByUid(made));
            Assert.Equal((Kitten, (int)rarity + 1, 7), (main.m_Namecode, main.m_Rarity, main.m_Level));
            Assert.Equal(main.m_Uid, DBHelper.GetPlayerEquipment().pet_main_2);
            AssertTraining(main);
            Refused(set);
        }
        Refused([main, Own(Kitten, Mythical), Own(Kitten, Mythical)]);
        Refused([Own(Wood, Epic), Own(Wood, Epic), null]);

        Assert.Equal(0, APIHelper.DoDowngradePet(main).success);
        var step = Own(Kitten, Legendary_2, level: 3);
        (State.pet_trait[step.m_Uid], State.training_times[step.m_Uid]) = (State.pet_trait[main.m_Uid], 4);
        APIHelper.DoScrap(main);
        APIHelper.DoEquipPet(step, PetSlot.main);
        var back = Some(APIHelper.DoDowngradePet(step).data).pets;
        Assert.Equal([(Kitten, 6), (Wood, 6)], back.Select(pet => (pet.name_code, pet.rarity)));
        AssertTraining(Some(DBHelper.GetPetModelByUid(back[0])));
        Assert.Equal((back[0].uid, null), (DBHelper.GetPlayerEquipment().pet_main, Stored(step)));

        static PetModel Material(EquipmentMergeInputRequire rule) => Own(rule.m_RequireSameNameCode ? Kitten : Wood, rule.m_ItemRarity);
        static void AssertTraining(PetModel pet) => Assert.Equal((pet.m_Uid, "HP_S", pet.m_Uid, 4),
            (Assert.Single(State.pet_trait).Key, State.pet_trait[pet.m_Uid][2],
                Assert.Single(State.training_times).Key, State.training_times[pet.m_Uid]));
    }

    [Fact]
    public void MergeAllIsOneTransactionHandsTheTrainingOnInOrderAndAKillLosesNothing()
    {
        DBHelper.AddNewItems([Row(Kitten, Common), Row(Kitten, Common), Row(Kitten, Common)]);
        DBHelper.AddNewItems([.. Enumerable.Range(0, 27).Select(_ => Row(Puppy, Common)), Row(Wood, Epic), Row(Wood, Epic), Row(Wood, Epic)]);
        var puppies = DBHelper.GetListPlayerPet().FindAll(pet => pet.name_code == Puppy);
        State.SetTrait(0, "ATK_A", puppies[5].uid);
        State.SetTrait(0, "ATK_B", puppies[9].uid);
        APIHelper.DoEquipPet(Some(DBHelper.GetPetModelByUid(puppies[9])), PetSlot.main);
        APIHelper.DoEquipPet(Some(DBHelper.GetPetModelByUid(puppies[2])), PetSlot.main_2);
        Assert.Contains(Rules.OfflineLogic.MissedByFuseAllPet(), pet => pet.IsTrained);

        var statements = DBService.getInstance().StatementsOf(() => Assert.Equal(1, APIHelper.DoFusePetAll().success));
        Assert.Single(statements, sql => sql == "commit");
        KillAndStart();

        var left = DBHelper.GetListPlayerPet();
        var made = Assert.Single(left, pet => pet.name_code == Puppy);
        var places = DBHelper.GetPlayerEquipment();
        Assert.Equal((5, (int)Epic, 1), (left.Count, made.rarity, DBHelper.GetUserPropertyInt("pet_upgrade_epic")));
        Assert.Equal((made.uid, ""), (places.pet_main, places.pet_main_2));
        Assert.Equal((made.uid, "ATK_A"), (Assert.Single(State.pet_trait).Key, State.pet_trait[made.uid][0]));
        Assert.Equal(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT, APIHelper.DoFusePetAll().error_code);
    }

    [Fact]
    public void AMergeIsSaidToTakeAllThatIsDearButTheBest()
    {
        var (main, food, other) = (Own(level: 2), Own(level: 9), Own());
        State.SetTrait(0, "HP_S", main.m_Uid);
        APIHelper.DoEquipPet(main, PetSlot.main);
        Assert.Equal(main.m_Uid, Assert.Single(Rules.OfflineLogic.MissedByFuse([main, food, other])).Uid);

        State.SetTrait(0, "HP_A", other.m_Uid);
        Assert.Equal([main.m_Uid, other.m_Uid], Rules.OfflineLogic.MissedByFuse([main, food, other]).Select(pet => pet.Uid));
    }

    [Fact]
    public void WhatIsShownForAPetIsWhatIsPaid()
    {
        Hold(0, 0, 0, 0);
        var pet = Own(Kitten, Rare, level: 5);
        APIHelper.DoEquipPet(pet, PetSlot.main_3);
        State.SetTrait(0, "ATK_A", pet.m_Uid);
        var shown = PetUtils.GetOfferReward_LevelDown(pet);
        Assert.Equal(((int)(0.75 * 400), (int)(0.75 * 40)), (shown.gold, shown.pet_material));

        Assert.Equal(1, APIHelper.DoLevelDownPet(pet).success);
        Assert.Equal((300, 0, 30, 0), Purse);
        Assert.Equal((1, pet.m_Uid), (Stored(pet)?.m_Level, DBHelper.GetPlayerEquipment().pet_main_3));
        Assert.Equal(0, APIHelper.DoLevelDownPet(pet).success);

        Assert.Equal(1, APIHelper.DoScrap(pet).success);
        Assert.Equal(("", 0, 0), (DBHelper.GetPlayerEquipment().pet_main_3, State.pet_trait.Count, DBHelper.GetListPlayerPet().Count));
    }

    [Fact]
    public void TrainingPaysForAllPlacesOrForNone()
    {
        var pet = Own();
        (State.training_material, State.training_special_material) = (100, 1);
        DBHelper.SaveConfigs<DBTraitPrice>([new() { id = 1, level = 1, lock1 = 10, lock2 = 20, lock3 = 30, lock4 = 40, lock5 = 50 }]);
        TraitSummonResponse Train(int locks, params int[] places) =>
            Rules.OfflineLogic.DoSummonTrait(pet.m_Uid, [.. places], [], [], [], locks, 1, 5 - locks);

        Assert.Equal((ErrorCode.TRAIT_CHANGE_NULL, ErrorCode.TRAIT_NOT_ENOUGH_MATERIAL), (Train(0).error_code, Train(2, 0).error_code));
        Assert.Equal((100, 0), (State.training_material, State.pet_trait.Count));

        Assert.Equal(20, Train(1, 0, 2, 4).material_require);
        KillAndStart();
        Assert.Equal((80, 0, 20, 1), (State.training_material, State.training_special_material,
            State.training_pet_material_spend[pet.m_Uid], State.training_times[pet.m_Uid]));
        Assert.Equal([0, 2, 4], State.pet_trait[pet.m_Uid].Keys.Order());

        DBHelper.SaveConfigs<DBTrait>([new() { id = 1, namecode = "Only", rank = (int)ItemRank.C, trait_type = "HP" }]);
        Assert.Equal(["Only", "Only"], Train(0, 0, 1).list_summon.Values.Select(trait => trait.namecode));
        DBHelper.SaveConfigs<DBTrait>([]);
        Assert.Equal((ErrorCode.TRAIT_CHANGE_NULL, 70), (Train(0, 0).error_code, State.training_material));
    }

    [Fact]
    public void TrainingBringsOnlyWhatIsOfUseToThatPet()
    {
        State.training_material = 1_000_000;
        Assert.Equal([0, 1], new[] { Kitten, "Unicorn" }.Select(kind => Math.Min(1, Beams(Own(kind)))));

        static int Beams(PetModel pet) => Enumerable.Range(0, 60).Sum(_ =>
        {
            var traits = Rules.OfflineLogic.DoSummonTrait(pet.m_Uid, [0, 1, 2], [], [], [1, 1, 1, 1, 1], 0, 1, 5).list_summon.Values;
            return traits.Count(trait => trait.type == TraitStats.SkillDmg);
        });
    }

    [Fact]
    public void AWoodenPetJoinsAMergeFirstAndIsNotMissed()
    {
        var (main, wooden, other) = (Own(Kitten, Epic_1), Own(Wood, Epic), Own(Puppy, Epic));

        var list = MergeOrder.Around(main, DBHelper.GetListPlayerPetModels());
        Assert.Equal([main.m_Uid, wooden.m_Uid, other.m_Uid], list.Select(pet => pet.m_Uid));
        Assert.Empty(Rules.OfflineLogic.MissedByFuse([main, other, wooden]));
    }

    [Fact]
    public void ABadgeGoesOutWhenItsThingIsDone()
    {
        Hold(0, 0, 0, 0);
        Own(Wood, Epic);
        Own(Wood, Epic);
        Assert.Equal((false, false, false), Badges);

        var first = Own(Kitten, Rare);
        Hold(100, 5, 10, 1);
        Assert.Equal((true, false, false), Badges);
        APIHelper.DoEquipPet(first, PetSlot.main);
        Assert.Equal((false, true, false), Badges);
        APIHelper.DoUpgradePet(PetUtils.GetUpgradeValue(first), first);
        Own(Puppy, Rare);
        Assert.Equal((false, false, false), Badges);

        PetUtils.IncreaseAdditionalPetSlot();
        Assert.Equal((true, false, false), Badges);
        Own(Puppy, Epic);
        Assert.Equal((true, false, true), Badges);
    }

    static (bool, bool, bool) Badges => (PetUtils.CanEquipSome(), PetUtils.CanUpgradePet(), PetUtils.CheckCanFuse());

    static void Hold(int gold, int ruby, int food, int special)
    {
        DBHelper.SaveConfigs(Enumerable.Range(1, 40).Select(level =>
            new DBPetUpgrade { id = level, level = level, gold = 100, ruby = 5, material = 10, evolve_material = 1 }).ToList());
        (Data.gold, Data.ruby) = (gold, ruby);
        (State.pet_material, State.pet_evolve_material) = (food, special);
    }

    static DBPlayerPetItem Row(string name, ItemRarity rarity, int level = 1) =>
        new() { uid = PlayerRow.NewUid(), playerUid = DBHelper.GetPlayerId(), name_code = name, rarity = (int)rarity, level = level };

    static PetModel Own(string name = Kitten, ItemRarity rarity = Common, int level = 1)
    {
        var row = Row(name, rarity, level);
        DBHelper.AddNewItem(row);
        return Some(DBHelper.GetPetModelByUid(row));
    }

    static PetModel? Stored(PetModel pet) => DBHelper.GetPetModelByUid(pet.m_Uid);

    static void Refused(PetModel?[] set)
    {
        var before = (Json.Write(DBHelper.GetListPlayerPet()), Queued().Count);
        Assert.Equal(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT, APIHelper.DoFusePet(set).error_code);
        Assert.Equal(before, (Json.Write(DBHelper.GetListPlayerPet()), Queued().Count));
    }
}
