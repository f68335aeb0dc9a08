using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Rewards;

/// <summary>The gear, stones and pets of a run come home in a chest: the result shows it shut, and it opens when it is claimed.</summary>
public static class BattleChest
{
    /// <summary>What the result lists: the loot, with the chest in place of the items that were granted.</summary>
    public static List<ItemRewardData> Pack(OfferData loot, BaseRewardData? granted)
    {
        var entries = loot.GetListItemRewardData(false);
        if (granted is null || TypeFor(granted) is not { } chestType) return entries;

        return [new() { type = RewardType.chest, chestType = chestType, count = 1 }, .. entries.Where(entry => !IsInside(entry))];
    }

    /// <summary>Opens the chest, if the run brought one, and goes on to the new level and the new heroes.</summary>
    public static Task Open(BaseRewardData granted)
    {
        var finds = new BaseRewardData
        {
            equipments = granted.equipments,
            alchemy_stones = granted.alchemy_stones,
            pets = granted.pets,
            is_next_level = granted.is_next_level,
            level_up_rewards = granted.level_up_rewards,
            unlock_heros = granted.unlock_heros,
        };
        return new RewardShower(finds) { animChest = TypeFor(granted) ?? "" }.ShowReward(showAllItem: false);
    }

    static bool IsInside(ItemRewardData entry) =>
        entry is { type: RewardType.equipment or RewardType.alchemy_stone or RewardType.pet, select_item: false };

    /// <summary>The better the best find, the finer the chest; none without a find.</summary>
    static string? TypeFor(BaseRewardData granted) =>
        BaseRewardData.GetListItemRewardData(granted).Where(IsInside).Max(find => (ItemRarity?)find.rarity) switch
        {
            null => null,
            >= ItemRarity.Epic => ChestAnimation.Gold,
            >= ItemRarity.UnCommon => ChestAnimation.Silver,
            _ => ChestAnimation.Wood,
        };
}
