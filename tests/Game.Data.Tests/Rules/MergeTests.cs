using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Net;
using Gildrun.Rules;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.Tests;

public sealed class MergeTests : GuestTest
{
    const string Gloves = "HunterGloves", OtherGloves = "MinerGloves", Boots = "HunterBoots", Practice = "merge_material_gloves";
    const string Stone = "ArrowStone", Special = "StarGloves", Plain = "TravelerGloves";

    public MergeTests() => DBHelper.ReplaceItems<DBPlayerEquipmentItem>([]);

    static List<DBPlayerEquipmentItem> Bag => DBHelper.GetList<DBPlayerEquipmentItem>();

    static Dictionary<string, string> Triggers => State.limited_offer_data.trigger_limited_offer;

    [Theory]
    [InlineData(Common, 2, Common, true)]
    [InlineData(UnCommon, 2, UnCommon, true)]
    [InlineData(Rare, 2, Rare, true)]
    [InlineData(Epic, 1, Epic, false)]
    [InlineData(Epic_1, 2, Epic, false)]
    [InlineData(Epic_2, 1, Epic_2, true)]
    [InlineData(Legendary, 1, Legendary, false)]
    [InlineData(Legendary_1, 1, Legendary, false)]
    [InlineData(Legendary_2, 1, Legendary, false)]
    [InlineData(Legendary_3, 1, Legendary_3, true)]
    [InlineData(Mythical, 2, Mythical, false)]
    [InlineData(Mythical_1, 2, Mythical, false)]
    [InlineData(Mythical_2, 2, Mythical, false)]
    [InlineData(Mythical_3, 2, Mythical, false)]
    [InlineData(Mythical_4, 2, Mythical_4, true)]
    public void EachRarityTakesItsOwnMaterialsAndNoOthers(ItemRarity rarity, int count, ItemRarity material, bool needsName)
    {
        var main = Own(Gloves, rarity, level: 3);
        EquipmentModel?[] With(string name, ItemRarity grade, int many) =>
            [main, .. Enumerable.Range(0, Math.Max(2, many)).Select(place => place < many ? Own(name, grade, 9) : null)];

        Refused(With(Gloves, material, count - 1));
        Refused(With(Gloves, material, count + 1));
        Refused(With(Gloves, material + 1, count));
        Refused(With(Boots, material, count));
        Refused([main, main, count == 2 ? main : null]);
        if (needsName) Refused(With(OtherGloves, material, count));

        var set = With(needsName ? Gloves : OtherGloves, material, count);
        int before = Bag.Count;
        var made = Some(APIHelper.DoFuse(set).data?.new_item);
        Assert.Equal((Gloves, (int)rarity + 1, 9, 1), (made.e_name_code, made.rarity, made.level, made.onNew));
        Assert.Equal(before - count, Bag.Count);
        Refused(set);
    }

    [Fact]
    public void MergeMaterialIsOnlyMaterialAndNothingFollowsTheLastRarity()
    {
        Refused([Own(Practice, Epic), Own(Gloves, Epic), null]);
        Refused([Own(Gloves, Exalted), Own(Gloves, Exalted), Own(Gloves, Exalted)]);
        Assert.Equal(1, APIHelper.DoFuse([Own(Gloves, Epic), Own(Practice, Epic), null]).success);
    }

    [Fact]
    public void AnOfferHearsOfAMergeOfASecondOfItsKindAndOfTheBestStone()
    {
        APIHelper.DoFuse(Three(() => Own(Gloves, Rare)));
        Assert.Equal(("3", false), (Triggers["Fuse"], Triggers.ContainsKey("FuseSeri")));
        APIHelper.DoFuse(Three(() => Own(Gloves, Rare)));
        Assert.Equal("3", Triggers["FuseSeri"]);

        APIHelper.DoFuse(Three(() => OwnStone(Epic)));
        APIHelper.DoFuse(Three(() => OwnStone(Common)));
        Assert.Equal("4", Triggers["FuseAlchemyStone"]);
    }

    [Fact]
    public void StonesMergeOnlyAsThreeOfAKindBelowMythical()
    {
        var one = OwnStone(Rare);
        List<AlchemyStoneModel?[]> wrong =
        [
            [one, one, one], [one, OwnStone(Rare), null], [one, OwnStone(Rare), OwnStone(Epic)],
            [one, OwnStone(Rare), OwnStone(Rare, "HeartStone")], Three(() => OwnStone(Mythical)),
        ];
        Assert.All(wrong, set => Assert.Equal(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT, APIHelper.DoFuse(set).error_code));
        Assert.Equal((int)Mythical, APIHelper.DoFuse(Three(() => OwnStone(Legendary_3))).data?.new_alchemy_item?.rarity);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAWornThingWentIntoIsWornInItsPlaceAndAKillLosesNothing(bool allAtOnce)
    {
        var gear = Three(() => Own(Gloves, Rare));
        var stones = Three(() => OwnStone(Rare));
        APIHelper.DoEquip(gear[0]);
        APIHelper.DoEquip(stones[2], AlchemySlotType.ATK_Slot_2);
        float before = Data.total_power;

        BaseResponse[] answers = allAtOnce
            ? [APIHelper.DoFuseAll(), APIHelper.DoFuseAlchemyAll()]
            : [APIHelper.DoFuse(gear), APIHelper.DoFuse(stones)];
        Assert.All(answers, answer => Assert.Equal(1, answer.success));
        KillAndStart();

        var slots = DBHelper.GetPlayerEquipment();
        var (made, stone) = (Assert.Single(Bag), Assert.Single(DBHelper.GetListPlayerAlchemyItems()));
        Assert.Equal((made.uid, stone.m_Uid, true), (slots.gloves, slots.atk_alchemy_2, Data.total_power > before));
        Assert.Equal((3, 0, 3), (made.rarity, made.onNew, stone.m_Rarity));
    }

    // Dear food is missed, unless it is the best of the result's name.
    [Theory]
    [InlineData(Gloves, Epic, 1, Plain, 1, false, false)]
    [InlineData(Gloves, Epic, 1, Plain, 1, true, true)]
    [InlineData(Gloves, Epic, 1, Plain, 5, false, true)]
    [InlineData(Gloves, Epic, 1, Gloves, 5, true, false)]
    [InlineData(Gloves, Epic, 9, Gloves, 5, false, true)]
    [InlineData(Gloves, Epic, 1, Special, 1, false, true)]
    [InlineData(Special, Epic, 1, Special, 1, false, true)]
    public void ADearPieceIsFoodOnlyByHandAndIsMissed(
        string name, ItemRarity grade, int level, string food, int foodLevel, bool isWorn, bool isMissed)
    {
        var (main, other) = (Own(name, grade, level), Own(food, grade, foodLevel));
        if (isWorn) APIHelper.DoEquip(other);

        Assert.Equal(isMissed ? [other.m_Uid] : [], OfflineLogic.MissedByFuse([main, other, null]).Select(thing => thing.Uid));
        var slots = new ListFuseSlotEquipment();
        slots.Toggle(main);
        Assert.Equal(ItemFuseStatus.Default, slots.GetItemStatus(other));
    }

    [Fact]
    public void MergeMaterialIsOfferedBeforeOtherFoodAndNotMissed()
    {
        var (main, raised, material, food) = (Own(Gloves, Epic_1), Own(Gloves, Epic, level: 7), Own(Practice, Epic), Own(Plain, Epic));

        var list = MergeOrder.Around(main, EquipmentUtils.MarkSpare(DBHelper.GetListPlayerEquipmentItems()));
        Assert.Equal([main.m_Uid, material.m_Uid, food.m_Uid, raised.m_Uid], list.Select(gear => gear.m_Uid));
        Assert.Empty(OfflineLogic.MissedByFuse([main, food, material]));
    }

    [Fact]
    public void NoBadgeCallsForAMergeThatOnlyADearPieceWouldFeed()
    {
        Own(Gloves, Epic);
        Own(Special, Epic, level: 3);
        Assert.Equal([Special], Marked());
        Assert.True(OfflineLogic.CanFuseEquipment());

        Own(Plain, Epic);
        Assert.Equal([Gloves, Special, Plain], Marked());
        var slots = new ListFuseSlotEquipment();
        var list = MergeOrder.Overview(DBHelper.GetListPlayerEquipmentItems());
        slots.Toggle(list.First(gear => gear.m_NameCode == Gloves));
        Assert.Equal([Plain], list.FindAll(gear => slots.isSelected(gear) < 0 && slots.Suggests(gear)).Select(gear => gear.m_NameCode));

        DBHelper.ReplaceItems(Bag.FindAll(item => item.e_name_code == Special));
        Own(Special, Epic);
        Assert.False(OfflineLogic.CanFuseEquipment());

        static IEnumerable<string> Marked() => MergeOrder.Overview(DBHelper.GetListPlayerEquipmentItems())
            .Where(gear => gear.m_CanMerge)
            .Select(gear => gear.m_NameCode)
            .Order();
    }

    [Theory]
    [InlineData(Gloves, Rare, 2, false)]
    [InlineData(Gloves, Rare, 3, true)]
    [InlineData(Gloves, Epic, 2, true)]
    [InlineData(Special, Epic, 2, false)]
    [InlineData(Special, Epic_2, 2, true)]
    public void FoodIsMarkedOnlyWhereThereIsEnoughForTheMerge(string name, ItemRarity grade, int pieces, bool isMarked)
    {
        for (int piece = 0; piece < pieces; piece++) Own(name, grade);
        var list = MergeOrder.Overview(DBHelper.GetListPlayerEquipmentItems());
        var slots = new ListFuseSlotEquipment();
        slots.Toggle(list[0]);
        Assert.Equal((ItemFuseStatus.Default, isMarked), (slots.GetItemStatus(list[1]), slots.Suggests(list[1])));
    }

    // The few levels of a piece that lies in the bag are no reason to keep what is worn from growing.
    [Theory]
    [InlineData(Plain, 7, true)]
    [InlineData(Special, 1, false)]
    public void WhatIsWornIsMarkedWhenAnOldPieceCanFeedIt(string food, int level, bool isMarked)
    {
        var worn = Own(Gloves, Legendary_2, level: 74);
        APIHelper.DoEquip(worn);
        Own(food, Legendary, level);

        var list = MergeOrder.Overview(DBHelper.GetListPlayerEquipmentItems());
        Assert.Equal((worn.m_Uid, isMarked, false), (list[0].m_Uid, list[0].m_CanMerge, list[1].m_CanMerge));
        Assert.Equal(isMarked, OfflineLogic.CanFuseEquipment());

        var slots = new ListFuseSlotEquipment();
        slots.Toggle(list[0]);
        Assert.Equal(isMarked, slots.Suggests(list[1]));
        Assert.NotEmpty(slots.MissedBy(list.ToArray()));
    }

    [Fact]
    public void OfAllThatMergeAllTakesOnlyTheLevelsOfASecondRaisedPieceAreMissed()
    {
        APIHelper.DoEquip(Own(Gloves, Common, level: 7));
        Own(Gloves, Common);
        Own(Gloves, Common);
        Assert.Empty(OfflineLogic.MissedByFuseAll());

        Own(Gloves, UnCommon, level: 4);
        Assert.Empty(OfflineLogic.MissedByFuseAll());
        Own(Gloves, UnCommon);
        string before = Json.Write(Bag);
        Assert.Equal(4, Assert.Single(OfflineLogic.MissedByFuseAll()).Level);
        Assert.Equal(before, Json.Write(Bag));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void MergeAllEndsWhereMergingByHandEnds(int seed)
    {
        App.MakeRepeatable(seed);
        List<string> names = [Gloves, OtherGloves, Boots];
        var bag = Enumerable.Range(0, 120).Select(_ => GearShare.NewPiece(Dice.Pick(names), (ItemRarity)Dice.Range(0, 5))).ToList();
        static List<string> Kinds() => [.. Bag.Select(item => $"{item.e_name_code} {item.rarity}").Order()];

        DBHelper.ReplaceItems(bag);
        while (DBHelper.GetListPlayerEquipmentItems().Where(gear => gear.m_Rarity <= (int)Rare)
            .GroupBy(gear => (gear.m_NameCode, gear.m_Rarity)).FirstOrDefault(kind => kind.Count() >= 3) is { } set)
            Assert.Equal(1, APIHelper.DoFuse(set.Take(3).ToArray()).success);
        var byHand = Kinds();

        DBHelper.ReplaceItems(bag);
        var made = Some(APIHelper.DoFuseAll().data).equipments;
        Assert.Equal(byHand, Kinds());
        Assert.Equal(Bag.Except(bag).Select(item => item.uid).Order(), made.Select(item => item.uid).Order());
        Assert.Equal(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT, APIHelper.DoFuseAll().error_code);
    }

    [Fact]
    public void MergeAllIsOneTransactionAndQueuesOnlyWhatRemains()
    {
        DBHelper.AddNewItems(Enumerable.Range(0, 27 * 20).Select(index => GearShare.NewPiece(Gloves, Common, level: index == 100 ? 9 : 1)));
        int queued = Queued().Count;
        var statements = DBService.getInstance().StatementsOf(() => APIHelper.DoFuseAll());

        Assert.Single(statements, sql => sql == "commit");
        Assert.Equal((20, 9), (Bag.Count, Bag.Max(item => item.level)));
        var added = Queued().Skip(queued).CountBy(name => name).ToDictionary();
        Assert.Equal((20, 1), (added[TaskConstant.TASK_ADD_PLAYER_EQUIPMENT_ITEM], added[TaskConstant.TASK_DELETE_PLAYER_EQUIPMENT_ITEM]));
    }

    [Fact]
    public void TheListsHaveOneOrderHoweverTheBagLies()
    {
        var main = Own(Gloves, Epic);
        var material = Own(Practice, Epic);
        var better = Own(OtherGloves, Legendary);
        var boots = Three(() => Own(Boots, Common));
        Own(Gloves, Exalted);
        string[] expected = [main.m_Uid, .. boots.Select(gear => gear.m_Uid).Order(StringComparer.Ordinal), better.m_Uid, material.m_Uid];

        var all = DBHelper.GetListPlayerEquipmentItems();
        Assert.Equal(expected, MergeOrder.Overview(all).Select(gear => gear.m_Uid));
        all.Reverse();
        Assert.Equal(expected, MergeOrder.Overview(all).Select(gear => gear.m_Uid));
        Assert.Equal([main.m_Uid, material.m_Uid, better.m_Uid], MergeOrder.Around(main, MergeOrder.Overview(all)).Select(gear => gear.m_Uid));
    }

    static T[] Three<T>(Func<T> make) => [make(), make(), make()];

    static EquipmentModel Own(string name, ItemRarity rarity, int level = 1)
    {
        var row = GearShare.NewPiece(name, rarity, level);
        DBHelper.AddNewItem(row);
        return Some(DBHelper.GetPlayerEquipmentFromDB(row, getPerkStat: true));
    }

    static AlchemyStoneModel OwnStone(ItemRarity rarity, string name = Stone)
    {
        var row = StoneShare.NewStone(name, rarity);
        DBHelper.AddNewItem(row);
        return Some(DBHelper.GetPlayerAlchemyStoneFromDB(row));
    }

    static void Refused(EquipmentModel?[] set)
    {
        var before = (Json.Write(Bag), Queued().Count);
        Assert.Equal(ErrorCode.NOT_ENOUGH_MERGE_EQUIPMENT, APIHelper.DoFuse(set).error_code);
        Assert.Equal(before, (Json.Write(Bag), Queued().Count));
    }
}
