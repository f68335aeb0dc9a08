using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using static Gildrun.Data.RewardType;

namespace Gildrun.Meta.Offers;

/// <summary>The home's offers, and the one way in which a screen fills a container with the cells of a bundle.</summary>
public sealed partial class OfferMgr : Component
{
    const float SmallCell = 0.9f;

    /// <summary>What a chest's result shows, in this order.</summary>
    static readonly RewardType[] s_ResultOrder =
    [
        equipment, shard, gold, ruby, exp, revive, stamina, hero_material, hero_upgrade, pet_material, pet_evolve_material, skip_ads_token,
        hero, rune, trophy, arena_token, arena_point, arena_ticket, token, shop_token, material, medal, event_item, event_pieces, element,
        health_kit, bp_token, challenge_token, daily_quest_token, weekly_quest_token, season_event_token, season_event_coin, bp_boost, key,
        graveyard_pickaxe, graveyard_sword, graveyard_TNT, training_material, training_special_material,
    ];

    public static ItemReward? CreateRewardItem(SceneObject gridItemList) =>
        GamePrefabManager.getInstance().GetItemRewardPrefab()?.Instantiate<ItemReward>(gridItemList);

    /// <summary>Empties the container, and answers the new cells in their order.</summary>
    public static List<ItemReward> ShowReturnList(
        OfferData? data, SceneObject gridItemList, bool hide_text = false, Action<ItemReward>? clickItemAction = null) =>
        Fill(gridItemList, data, forShow: false, hide_text, clickItemAction);

    /// <summary>The same for what may come: all random items of one grade share a cell.</summary>
    public static List<ItemReward> ShowReturnListForShow(
        OfferData? data, SceneObject gridItemList, bool hide_text = false, Action<ItemReward>? clickItemAction = null) =>
        Fill(gridItemList, data, forShow: true, hide_text, clickItemAction);

    /// <summary>The same with smaller cells.</summary>
    public static void Show(OfferData? data, SceneObject gridItemList, bool hide_text = false, Action<ItemReward>? clickItemAction = null) =>
        ShowReturnList(data, gridItemList, hide_text, clickItemAction).ForEach(cell => cell.Object.LocalScale = new(SmallCell));

    /// <summary>Shows a bundle's first entry in a cell that stands already.</summary>
    public static void ShowOneItem(OfferData? data, ItemReward item)
    {
        if (data?.GetListItems() is [var first, ..]) item.SetData(first);
    }

    /// <summary>Fills the container with what a grant came to, but for stones and pets.</summary>
    public static void ShowChestResult(SceneObject listItems, BaseRewardData data, Action<ItemReward>? callback = null)
    {
        var entries = BaseRewardData.GetListItemRewardData(data).ToLookup(entry => entry.type);
        Fill(listItems, s_ResultOrder.SelectMany(type => entries[type]), callback);
    }

    static List<ItemReward> Fill(
        SceneObject gridItemList, OfferData? data, bool forShow, bool hide_text, Action<ItemReward>? clickItemAction)
    {
        var entries = data?.GetListItemRewardData(forShow) ?? [];
        foreach (var entry in entries)
        {
            entry.hide_count = hide_text;
            if (entry.type == skin) entry.random_item = data!.EnableRandom;
        }
        return Fill(gridItemList, entries, clickItemAction);
    }

    static List<ItemReward> Fill(SceneObject gridItemList, IEnumerable<ItemRewardData> entries, Action<ItemReward>? clickItemAction)
    {
        gridItemList.DestroyChildren();
        List<ItemReward> cells = [];
        foreach (var entry in entries)
        {
            if (CreateRewardItem(gridItemList) is not { } cell) break;

            cell.OnClickAction = clickItemAction;
            cell.SetData(entry);
            cells.Add(cell);
        }
        return cells;
    }
}
