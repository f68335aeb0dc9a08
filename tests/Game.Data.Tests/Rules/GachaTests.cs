/*
 * Tests how boxes of the gacha table and written reward strings turn into bundles, and what
 * OfflineLogic.Grant makes of those bundles. Some tests open the shipped boxes, while others pass
 * rows built by Row or replace the table to pin down weights, chances, counts and nesting. Random
 * outcomes are measured with Share, which repeats a roll and returns the fraction that succeeded,
 * so those asserts allow a margin.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class GachaTests : GuestTest
{
    [Fact]
    public void EveryBoxOfTheTablesOpensAndIsGranted()
    {
        var rows = DBHelper.GetList<DBGachaBox>();
        Assert.NotEmpty(rows);
        foreach (var row in rows)
        {
            // A row with neither weight nor chance is given without a roll, so each row is proved
            // by itself. The clone takes the change and leaves the row as it is for the second
            // loop.
            var sure = Json.Clone(row);
            sure.weight = 0;
            sure.chance = 0;
            var bundle = GachaManager.OpenGachaBox([sure]);
            Assert.False(bundle is null || bundle.IsEmpty(), $"{row.boxId}: {row.item} {row.tag} gives nothing");
        }
        foreach (string box in rows.Select(row => row.boxId).Distinct())
        {
            // A box whose rolls all miss yields null, which is granted here as an empty bundle.
            var bundle = GachaManager.OpenGachaBox(box) ?? new OfferData();
            var reward = OfflineLogic.Grant(bundle, "test").data!;
            Assert.Equal(bundle.equipments.Count + bundle.pets.Count, reward.equipments.Count + reward.pets.Count);
            // An underscore would mean that a raw code such as merge_material_weapon is shown in
            // place of a name.
            Assert.All(BaseRewardData.GetListItemRewardData(reward), entry => Assert.DoesNotContain("_", entry.GetRewardName()));
        }
    }

    [Fact]
    public void AThousandBoxesOpenAndAreKeptInOneTransaction()
    {
        // One box is opened beforehand to keep first-use work out of the measured statements. It
        // also leaves one item, hence 1001 at the end.
        OfflineLogic.GetRewardGacha("Chest2_Gear", "warm_up");
        var statements = DBService.getInstance().StatementsOf(() =>
        {
            var bundle = new OfferData();
            for (int box = 0; box < 1000; box++) bundle.AddOffer(GachaManager.OpenGachaBox("Chest2_Gear"));
            OfflineLogic.Grant(bundle, "test");
        });

        // Neither a write to the disk nor a search for each item. The queue looks for each one's twin, but by its index.
        Assert.Single(statements, sql => sql == "commit");
        Assert.InRange(statements.Count(sql => sql.StartsWith("select") && !sql.Contains(nameof(DBUpdateTask))), 0, 20);
        Assert.Equal(1001, DBHelper.GetList<DBPlayerEquipmentItem>().Count);
    }

    [Theory]
    [InlineData(1, 0.5)]
    [InlineData(2, 0.667)]
    [InlineData(0, 0)]
    public void WeightsDecideAndTheBonusFavoursSpecialEquipment(float bonus, double share)
    {
        // The bonus multiplies the weight of the special row: with 2 it is 100 of 150, or 0.667,
        // and with 0 it cannot be drawn. Over 4000 rolls the standard deviation is at most about
        // 0.008, so a margin of 0.03 rarely fails by chance.
        DBGachaBox[] rows = [Row("Gold", weight: 50), Row("SpecialChestEquipment", weight: 50)];
        Assert.InRange(Share(() => GachaManager.OpenGachaBox(rows, bonusSChance: bonus)!.gold == 0), share - 0.03, share + 0.03);
    }

    [Fact]
    public void ChancesAreRolledRowByRow()
    {
        // Chances are parts of 10000 and each row rolls for itself, so both miss in 0.75 * 0.8 =
        // 0.6 of the openings.
        DBGachaBox[] rows = [Row("Gold", chance: 2500), Row("Ruby", chance: 2000, tag: "Material")];
        Assert.InRange(Share(() => GachaManager.OpenGachaBox(rows) is null), 0.57, 0.63);
        // Gold still comes in about a quarter of the openings, and a null bundle would throw here.
        Assert.InRange(Share(() => GachaManager.OpenGachaBox(rows, data: new(8000))!.gold > 0), 0.22, 0.28);
    }

    [Fact]
    public void CountsStayBelowTheMaximumAndNestedBoxesRepeatOneRoll()
    {
        // Gold rolls 1 or 2, as its maximum of 3 is excluded, while equal bounds give exactly 3
        // Inner boxes. Times 3 and times 2 that makes 6 or 12; if each Inner box rolled anew, 8
        // and 10 would turn up as well.
        DBHelper.ReplaceItems<DBGachaBox>(
            [Row("Gold", min: 1, max: 3, box: "Inner"), Row("Inner", min: 3, max: 3, box: "Outer"), Row("Loop", box: "Loop")]);

        var gold = Enumerable.Range(0, 100).Select(_ => GachaManager.OpenGachaBox("Outer", multiply: 2)!.gold);
        Assert.Equal([6, 12], gold.Distinct().Order());
        // A box that contains itself must end as an empty bundle instead of recursing without end,
        // whereas an unknown box gives null.
        Assert.True(GachaManager.OpenGachaBox("Loop")!.IsEmpty());
        Assert.False(GachaManager.HasRemoveAds("Loop"));
        Assert.Null(GachaManager.OpenGachaBox("Unknown"));
    }

    /// <summary>
    /// Entries that lack a usable amount, such as "Ruby:x" or "Gold", are dropped without spoiling
    /// their neighbours. For gear the second part is the rarity and the third the count, so
    /// "Crossbow:2:1" is one piece. The output follows the bundle's order and not that of the text.
    /// </summary>
    [Theory]
    [InlineData("Gold:100;Ruby:x;Pet:1;KeyWood:2", "gold 100, key 2")]
    [InlineData("Shard:5:Knight", "shard 5 Knight")]
    [InlineData("Crossbow:2:1", "equipment 1 Crossbow")]
    [InlineData("Element2:4;Material:3", "material 3 random, element 4")]
    [InlineData("bp_boost/xp:50", "bp_boost 0 xp")]
    [InlineData("Gold;bp_boost;;Skin:a:1", "")]
    public void RewardStringsAreRead(string text, string expected) => Assert.Equal(
        expected,
        string.Join(", ", GachaManager.GetListBPOffer(text).GetListItems().Select(e => $"{e.type} {e.count} {e.e_name_code}".Trim())));

    [Fact]
    public void AHiddenWeaponTurnsOutAWeapon()
    {
        var items = OfflineLogic.Grant(GachaManager.GetBPOffer("Weapon:2:20"), "test").data!.equipments;

        Assert.Equal(20, items.Count);
        Assert.All(items, item => Assert.Equal(("weapon", 2), (DBHelper.GetEquipmentByNameCode(item.e_name_code)!.type, item.rarity)));
    }

    [Fact]
    public void AnItemRolledAheadKeepsItsOutcomeAcrossStarts()
    {
        // The level is a formula on the limit of the rarity: 10 * 0.47 = 4.7 is cut to level 4.
        var item = new EquipmentItem { key = "k1", rarity = 0, flevel = "max_level * 0.47" };
        var cache = RandomItemCache.getInstance();
        Assert.Equal(2, cache.IsExist(new OfferData { equipments = [item] }));
        cache.UpdateMaxLevel();
        cache.RandomEquipment(item);
        cache.SaveJson();
        string? name = cache.GetItemId(item);

        KillAndStart();

        // The three entries share the key "k1", so they must all turn into the one name and level
        // that were saved before the restart.
        var granted = OfflineLogic.Grant(new OfferData { equipments = [item, item, item] }, "test").data!.equipments;
        Assert.Equal((name, 4), Assert.Single(granted.Select(row => ((string?)row.e_name_code, row.level)).Distinct()));
    }

    static double Share(Func<bool> roll) => Enumerable.Range(0, 4000).Count(_ => roll()) / 4000.0;

    /// <summary>
    /// The random id keeps rows of one table apart without the caller having to number them.
    /// </summary>
    static DBGachaBox Row(string item, int weight = 0, int chance = 0, int min = 1, int max = 1, string tag = "", string box = "") =>
        new() { id = Dice.Range(1, 1 << 30), boxId = box, item = item, tag = tag, weight = weight, chance = chance, min = min, max = max };
}
