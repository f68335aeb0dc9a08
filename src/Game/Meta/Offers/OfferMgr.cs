using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Offers;

/// <summary>The one way in which a screen fills a container with the cells of a bundle.</summary>
public static class OfferMgr
{
    public static ItemReward? CreateRewardItem(SceneObject gridItemList) =>
        GamePrefabManager.getInstance().GetItemRewardPrefab()?.Instantiate<ItemReward>(gridItemList);

    /// <summary>Empties the container, and answers the new cells in their order.</summary>
    public static List<ItemReward> ShowReturnList(
        OfferData? data, SceneObject gridItemList, bool hide_text = false, Action<ItemReward>? clickItemAction = null,
        bool forShow = false)
    {
        gridItemList.DestroyChildren();
        List<ItemReward> cells = [];
        foreach (var entry in data?.GetListItemRewardData(forShow) ?? [])
        {
            if (CreateRewardItem(gridItemList) is not { } cell) break;

            entry.hide_count = hide_text;
            cell.OnClickAction = clickItemAction;
            cell.SetData(entry);
            cells.Add(cell);
        }
        return cells;
    }
}
