/*
 * Tests what wearing, upgrading, splitting and scrapping gear does to the purse, the stored rows
 * and the queue of tasks. A typical test fixes prices with UseFlatPrices, fills the purse with
 * Hold, creates a piece with Own, acts through APIHelper and then compares Purse and Stored. An
 * upgrade takes two calls: EquipmentUtils.GetUpgradeValue makes a check, and APIHelper pays for
 * the piece only if that check still fits it. The tests named after the shipped tables leave
 * prices alone, because they guard the balance of the real configuration.
 */
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Net;
using static Gildrun.Data.ItemRarity;
using static Gildrun.Net.TaskConstant;

namespace Gildrun.Tests;

/// <summary>Wearing, raising and taking apart a piece of gear.</summary>
public sealed class GearTests : GuestTest
{
    const string Weapon = "weapon";

    /// <summary>
    /// A level costs 100 gold, 5 ruby and 10 material. 29 material therefore pay for 2 levels, and
    /// from level 8 only 2 remain to the common limit of 10. If gold and ruby are both short, ruby
    /// is the one reported. Too little material gives no error code, only 0 levels.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 5, 10, ErrorCode.NONE, 1)]
    [InlineData(1, 999, 99, 29, ErrorCode.NONE, 2)]
    [InlineData(8, 999, 99, 99, ErrorCode.NONE, 2)]
    [InlineData(1, 99, 5, 10, ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD, 0)]
    [InlineData(1, 99, 4, 10, ErrorCode.RUBY_NOT_ENOUGH, 0)]
    [InlineData(1, 100, 5, 9, ErrorCode.NONE, 0)]
    [InlineData(10, 999, 99, 99, ErrorCode.EQUIPMENT_LEVEL_LIMIT, 0)]
    public void AllLevelsAtOnceTakeWhatTheCheckSaidOrNothing(int level, int gold, int ruby, int material, int code, int levels)
    {
        UseFlatPrices();
        Hold(gold, ruby, material);
        var piece = Own(Common, level);
        var check = EquipmentUtils.GetUpgradeValue(piece);

        var answer = APIHelper.DoUpgradeMaxEquipment(check, piece);

        Assert.Equal((code, levels, code, levels > 0), (check.error_code, check.maxlevelup, answer.error_code, answer.success > 0));
        // With 0 levels this demands an untouched purse, so a refusal may not take a part of the
        // price.
        Assert.Equal((gold - 100L * levels, ruby - 5L * levels, material - 10 * levels), Purse);
        Assert.Equal(level + levels, Stored(piece).m_Level);
    }

    [Fact]
    public void AStaleCheckPaysForNothing()
    {
        UseFlatPrices();
        // 150 gold pay for one level and leave 50, which makes the last refusal report the missing
        // 50.
        Hold(150, 99, 99);
        var (one, other) = (Own(), Own());
        var check = EquipmentUtils.GetUpgradeValue(one);

        Assert.Equal(1, APIHelper.DoUpgradeEquipment(check, one).success);
        // The first call raised the piece to level 2, so the same check no longer fits it and is
        // refused although it was valid a moment ago.
        Assert.Equal(0, APIHelper.DoUpgradeEquipment(check, one).success);
        Assert.Equal(0, APIHelper.DoUpgradeMaxEquipment(check, other).success);
        var refusal = APIHelper.DoUpgradeEquipment(check, other);

        Assert.Equal((ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD, 50), (refusal.error_code, refusal.gold_need));
        Assert.Equal((50, 2, 1), (Data.gold, Stored(one).m_Level, Stored(other).m_Level));
    }

    [Fact]
    public void ThreePaidLevelsEarnOneForAnAdButNeverAtAMilestone()
    {
        UseFlatPrices();
        // 300 gold are used up by exactly three levels, so the fourth can only come from the ad.
        Hold(300, 99, 99);
        var (piece, atMilestone) = (Own(), Own(Common, 5));
        // Gear lying in the bag does not light the badge; the same piece does once it is worn.
        Assert.False(EquipmentUtils.CanUpgradeEquipment());
        APIHelper.DoEquip(Stored(piece));
        Assert.True(EquipmentUtils.CanUpgradeEquipment());
        // Check and piece are fetched anew in each round, since a check from the round before
        // would be refused as stale.
        for (int count = 0; count < 3; count++) APIHelper.DoUpgradeEquipment(EquipmentUtils.GetUpgradeValue(Stored(piece)), Stored(piece));
        Assert.False(EquipmentUtils.GetUpgradeValue(atMilestone).can_free_ad_upgrade);

        // The badge tells of what can be paid, not of the ad.
        Assert.False(EquipmentUtils.CanUpgradeEquipment());
        var offer = EquipmentUtils.GetUpgradeValue(Stored(piece));
        // Only the check that made the offer counts as a showing, not the one refused at the
        // milestone.
        Assert.Equal(1, EquipmentUtils.FreeUpgrade.showCount);

        var before = Purse;
        Assert.Equal(1, APIHelper.DoUpgradeEquipment(offer, Stored(piece)).success);
        // An offer is good for one level. The piece ends at 1 + 3 paid + 1 free = 5 with the purse
        // unchanged.
        Assert.Equal(0, APIHelper.DoUpgradeEquipment(offer, Stored(piece)).success);
        Assert.Equal((before, 5), (Purse, Stored(piece).m_Level));
    }

    [Theory]
    [InlineData(Epic, Rare, 2)]
    [InlineData(Epic_1, Epic, 1)]
    [InlineData(Epic_2, Epic, 2)]
    [InlineData(Legendary_3, Legendary, 1)]
    [InlineData(Mythical_4, Mythical, 2)]
    public void ASplitGivesThePieceAndTheMaterialsOfItsLastMerge(ItemRarity rarity, ItemRarity lower, int materials)
    {
        // The piece is worn while it is split, so the slot must end up pointing to the lower piece
        // and not to a uid that is gone. That piece has to be the first row, with the materials
        // after it.
        var piece = Own(rarity);
        APIHelper.DoEquip(piece);
        APIHelper.DoDowngrade(piece);

        Assert.Equal(DBHelper.GetList<DBPlayerEquipmentItem>()[0].uid, DBHelper.GetPlayerEquipment().weapon);
        Assert.Equal(
            [("Crossbow", (int)lower), .. Enumerable.Repeat(("merge_material_weapon", (int)lower), materials)],
            DBHelper.GetList<DBPlayerEquipmentItem>().Select(item => (item.e_name_code, item.rarity)));
    }

    [Fact]
    public void WhatCannotBeDoneToAPieceIsRefusedAndQueuesNothing()
    {
        // Common gear has no merge to undo, and at level 1 no level to take back. The model of the
        // deleted piece is still in hand, so a refusal there has to come from looking up its row.
        var common = Own();
        var material = Own(Epic, name: "merge_material_weapon");
        var gone = Own();
        DBHelper.DeletePlayerEquipmentId(gone.m_Uid);
        // Taken after the set-up, so that only tasks queued by the refused calls would make a
        // difference.
        var queued = Queued();

        BaseResponse[] answers =
        [
            APIHelper.DoDowngrade(common), APIHelper.DoLevelDown(common), APIHelper.DoEquip(material), APIHelper.DoEquip(gone),
            APIHelper.DoScrap(gone),
        ];
        Assert.All(answers, answer => Assert.Equal(0, answer.success));
        Assert.Equal(queued, Queued());
    }

    [Fact]
    public void TheHeroHoldsTheWeaponThatHeWearsBeforeAnyoneAsksForHisStats()
    {
        APIHelper.DoEquip(Own(name: "OldSword"));
        // Nothing reads the stats between the two lines, so wearing the weapon must itself reach
        // the hero.
        Assert.Equal("OldSword", DBHelper.GetCurrentHero()?.m_Weapon.m_NameCode);
    }

    [Fact]
    public void AScrapKeepsWhatItsBoxRollsAndIsOneTransaction()
    {
        UseFlatPrices();
        // The box has a single row with neither weight nor chance, which makes its roll certain.
        DBHelper.SaveConfigs<DBGachaBox>([new() { id = 1, boxId = "ScrapRewardRarity2", item = "OldSword", min = 1, max = 1 }]);
        Hold(0, 0, 0);
        var piece = Own(Rare, 6);
        APIHelper.DoEquip(piece);

        var statements = DBService.getInstance().StatementsOf(() => APIHelper.DoScrap(piece));
        Assert.Single(statements, sql => sql.StartsWith("commit", StringComparison.OrdinalIgnoreCase) || sql.StartsWith("release"));
        // The restart makes the asserts below read what was stored, not what was left in memory.
        KillAndStart();

        // Level 6 took 5 upgrades, which cost 500 gold and 50 material. Scrapping returns three
        // quarters rounded down: 375 and 37.
        Assert.Equal((375, 0, 37), Purse);
        Assert.Equal("OldSword", Assert.Single(DBHelper.GetList<DBPlayerEquipmentItem>()).e_name_code);
        Assert.Equal("", DBHelper.GetPlayerEquipment().weapon);
        // The queue may hold other tasks too; these three are the least that must be there.
        Assert.Superset(
            new HashSet<string> { TASK_DELETE_PLAYER_EQUIPMENT_ITEM, TASK_ADD_PLAYER_EQUIPMENT_ITEM, TASK_UPDATE_PLAYER_EQUIPMENT },
            Queued().ToHashSet());
    }

    [Fact]
    public void AStoneMovesFromSocketToSocket()
    {
        string name = DBHelper.GetListAlchemyStones().First(row => row.type == 0).name_code;
        DBHelper.AddNewItem(new DBPlayerAlchemyStoneItem { uid = "stone", playerUid = DBHelper.GetPlayerId(), e_name_code = name });
        var stone = Some(DBHelper.GetPlayerAlchemyItemByUid("stone"));
        Assert.True(EquipmentUtils.CanEquipSomeAlchemy());

        APIHelper.DoEquip(stone, AlchemySlotType.ATK_Slot_1);
        // There is only one stone, so filling the third socket has to empty the first, and then no
        // loose stone is left to offer.
        APIHelper.DoEquip(stone, AlchemySlotType.ATK_Slot_3);

        var slots = DBHelper.GetPlayerEquipment();
        Assert.Equal(("", "stone", false), (slots.atk_alchemy_1, slots.atk_alchemy_3, EquipmentUtils.CanEquipSomeAlchemy()));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void TheBestOfAnyBagNeverWeakensTheHeroAndLeavesNothingStronger(int seed)
    {
        // The seed makes the bags the same on each run, so the bag number in a failure message
        // leads back to the same case.
        App.MakeRepeatable(seed);
        var names = DBHelper.GetListEquipment().ConvertAll(row => row.name_code);
        int changes = 0;
        for (int bag = 0; bag < 60; bag++)
        {
            DBHelper.ReplaceItems(Enumerable.Range(0, 30).Select(_ => Any()).ToList());
            // The hero first wears the first piece of each type, which gives the power that the
            // best choice is measured against.
            foreach (var piece in DBHelper.GetListPlayerEquipmentItems().DistinctBy(piece => piece.m_Type)) APIHelper.DoEquip(piece);
            float before = Data.total_power;
            Rules.OfflineLogic.DoEquipBest();

            Assert.True(Data.total_power >= before, $"Bag {bag}: from {before} to {Data.total_power}");
            Assert.False(EquipmentUtils.CanEquipSome());
            // Weapons of another kind than the worn one are left out of the check below, so one of
            // them may still show a gain. Other types are checked in full.
            string kind = Some(DBHelper.GetPlayerEquipmentItemByUid(DBHelper.GetPlayerEquipment().weapon)).m_NameCode;
            Assert.All(
                HeroUtils.GetListEquipments().Where(piece => piece.m_Type != EquipmentType.weapon || piece.m_NameCode == kind),
                piece => Assert.True(EquipmentUtils.PowerGain(piece) <= 0, $"Bag {bag}: {piece.m_NameCode} is left"));
            if (Data.total_power > before) changes++;
        }
        // Guards the test itself: if the first outfits were mostly the best already, the asserts
        // above would prove little.
        Assert.InRange(changes, 50, 60);

        DBPlayerEquipmentItem Any()
        {
            // The rarity is rolled first because it sets the highest level the piece may have.
            var rarity = (ItemRarity)Dice.Range(0, 10);
            return GearShare.NewPiece(Dice.Pick(names), rarity, Dice.Range(1, EquipmentUtils.GetEquipmentMaxLevel((int)rarity) + 1));
        }
    }

    [Fact]
    public void TheBadgesOfferOnlyWhatIsBetterAndNeverMergeMaterial()
    {
        Own(Epic, name: "merge_material_weapon");
        Own(Epic, name: "merge_material_weapon");
        Assert.Equal((false, false), Badges);

        APIHelper.DoEquip(Own(Rare));
        Own(Rare);
        // Two Rare pieces are one short, since a merge to Epic takes the piece and two materials.
        Assert.Equal((false, false), Badges);

        Own(Epic);
        // The Epic piece beats the worn Rare one. It can also be fused, as the step to Epic_1
        // takes one Epic material and two are in the bag.
        Assert.Equal((true, true), Badges);
    }

    [Fact]
    public void WithTheShippedTablesNoLevelIsWorthMoreTakenBackThanItCost()
    {
        var piece = Own(Exalted);
        long gold = 0, material = 0;
        // Level 1 costs nothing, so the sums start with the step to level 2, whose price stands in
        // the row of level 1. Only the model's level is raised; no upgrade is bought.
        for (piece.m_Level = 2; piece.m_Level <= EquipmentUtils.GetEquipmentMaxLevel(piece); piece.m_Level++)
        {
            var price = DBHelper.GetEquipmentUpgradeByLevel(piece.m_Level - 1);
            gold += price.price;
            material += price.material;
            // Each way back is held against the whole sum paid so far, at each level up to the
            // limit, so a single generous row in the tables is enough to fail.
            Assert.All(
                [EquipmentUtils.GetOfferReward_LevelDown(piece), EquipmentUtils.GetOfferReward_Downgrade(piece),
                    EquipmentUtils.GetRefund(piece, ScrapType.scrap)],
                back => Assert.True(back.gold <= gold && back.material[Weapon] <= material, $"Level {piece.m_Level} pays"));
        }
    }

    [Fact]
    public void WithTheShippedTablesSplittingBeforeScrappingGainsNothing()
    {
        for (var rarity = UnCommon; rarity <= Exalted; rarity++)
        {
            var piece = Own(rarity);
            // Both pieces are at level 1, so the comparison rests on rarity alone and not on
            // refunded upgrades.
            var lower = Own(EquipmentUtils.GetEquipmentMergeRequireForOutput(piece).m_ItemRarity);
            Assert.True(EquipmentUtils.GetOfferReward_Scrap(lower).gold <= EquipmentUtils.GetOfferReward_Scrap(piece).gold, $"{rarity}");
        }
    }

    /// <summary>
    /// Move speed is shown as a third of its value, 0.15 / 3 = 5% and 0.3 / 3 = 10%, while other
    /// shares are simply multiplied by 100. Flat amounts have no percent sign, and a non-breaking
    /// space keeps the seconds with their number.
    /// </summary>
    [Theory]
    [InlineData("CritRate", 0.05f, "5%")]
    [InlineData("BonusATK", 0.07f, "7%")]
    [InlineData("MoveSpeed", 0.15f, "5%")]
    [InlineData("MoveSpeedOnRadiation", 0.3f, "10% for 2\u00a0s")]
    [InlineData("BonusHPFlat", 120, "120")]
    public void APerkReadsAsAShareOrAnAmount(string perk, float value, string shown) =>
        Assert.EndsWith($"+{shown}", EquipmentUtils.GetEquipmentPerkDesc(new() { namecode = perk, value = value }));

    /// <summary>
    /// A kind of material the player has not received yet counts as 0.
    /// </summary>
    static (long Gold, long Ruby, int Material) Purse => (Data.gold, Data.ruby, State.material.GetValueOrDefault(Weapon));

    static (bool, bool) Badges => (EquipmentUtils.CanEquipSome(), EquipmentUtils.CheckCanFuse());

    /// <summary>
    /// The row of a level prices the step to the next one, and 40 rows reach beyond the levels used
    /// with these prices.
    /// </summary>
    static void UseFlatPrices() => DBHelper.SaveConfigs(Enumerable.Range(1, 40)
        .Select(level => new DBEquipmentUpgrade { id = level, level = level, price = 100, ruby_price = 5, material = 10 }).ToList());

    static void Hold(int gold, int ruby, int material)
    {
        Data.gold = gold;
        Data.ruby = ruby;
        State.material[Weapon] = material;
    }

    /// <summary>
    /// Stores the row directly, without a grant, so the purse does not change. The returned model
    /// shows the piece as it was at that moment.
    /// </summary>
    static EquipmentModel Own(ItemRarity rarity = Common, int level = 1, string name = "Crossbow")
    {
        var row = GearShare.NewPiece(name, rarity, level);
        DBHelper.AddNewItem(row);
        return Some(DBHelper.GetPlayerEquipmentFromDB(row, getPerkStat: true));
    }

    /// <summary>
    /// Reads the piece again by its uid, because a model the test already holds may be behind the
    /// database.
    /// </summary>
    static EquipmentModel Stored(EquipmentModel piece) => Some(DBHelper.GetPlayerEquipmentItemByUid(piece.m_Uid));
}
