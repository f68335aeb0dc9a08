using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class RewardRecordTests : GuestTest
{
    [Theory]
    [InlineData("Crossbow", 1, 1, false, 3, 1)]
    [InlineData("SwordOfLight", 2, 0, false, 3, 1)]
    [InlineData("merge_material_belt", 3, 1, true, 3, 0)]
    public void ConfiguredEquipmentGetsTheRarityOfItsGrade(string name, int rarity, int special, bool material, int rarityAfter, int grade)
    {
        var row = new ItemRewardDataConfig { item_type = "equipment", name_code = name, amount = 2 };
        row.rarity = rarity;
        row.special = special;
        row.is_merge_material = material;

        var items = row.ConvertToOfferData().equipments;

        Assert.Equal(2, items.Count);
        Assert.All(items, item => Assert.Equal((name, rarityAfter, grade, 1), (item.e_name_code, item.rarity, item.special, item.level)));
    }

    [Theory]
    [InlineData("equipment_special", "Epic S Gear")]
    [InlineData("pet_special", "Epic S Pet")]
    public void ADrawnItemOfTheSGradeHasAName(string kind, string name)
    {
        var row = new ItemRewardDataConfig { item_type = kind, amount = 1 };
        row.Normalize();
        Assert.Equal((name, 1), (row.GetRewardName(), row.special));
    }

    [Fact]
    public void TheDisplayListKeepsItsOrderAndGroupsNamelessItems()
    {
        var reward = new BaseRewardData { ruby = 5, gold = 100, puzzle_piece = 4, arena_token = 34, skin_button_converted = 2 };
        reward.shards = new() { ["Ninja"] = 10, ["Witch"] = 0 };
        reward.equipments = [new() { rarity = 3 }, new() { e_name_code = "merge_material_belt", rarity = 3 }, new() { rarity = 3 }];

        var entries = BaseRewardData.GetListItemRewardData(reward, RewardResultType.Converted);

        Assert.Equal(
            "shard 10, equipment 2, equipment 1 belt, arena_token 34, gold 100, event_pieces 4, ruby 5, skin_button 2",
            string.Join(", ", entries.Select(entry => $"{entry.type} {entry.count} {entry.e_slot_type}".Trim())));
    }

    [Fact]
    public void RecordsAddUpAndScale()
    {
        var sum = OfflineLogic.Grant(GachaManager.GetListBPOffer("Gold:10;KeyGold:1;Weapon:0:1"), "test").data!;
        sum.AddReward(new BaseRewardData { rune = 1, bp_token = 9, level_up_rewards = new OfferData { ruby = 7 } });
        sum.AddReward(sum);
        sum.Multiple(3);

        Assert.Equal((60, 6, 6, 2, 0), (sum.gold, sum.keys["gold"], sum.equipments.Count, sum.rune, sum.bp_token));
        Assert.Equal(14, sum.level_up_rewards!.ruby);

        var copy = new BaseRewardData();
        copy.ImportFrom(sum);
        Assert.Equal(Json.Write(sum), Json.Write(copy));
    }
}
