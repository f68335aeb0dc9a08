using Gildrun.Meta.Shop;

namespace Gildrun.UI.Lists;

/// <summary>A row of rewards of any length.</summary>
public sealed class ItemRewardHorizontalListAdapter : ListAdapter<ItemRewardItemModel, ItemReward>
{
    protected override void Bind(ItemReward cell, ItemRewardItemModel model) => cell.SetData(model.rewardData);
}
