using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>A row of rewards of any length.</summary>
public sealed class ItemRewardHorizontalListAdapter : ListAdapter<ItemRewardItemModel, ItemReward>
{
    protected override void Bind(ItemReward cell, ItemRewardItemModel model) => cell.SetData(model.rewardData);
}

/// <summary>One reward of a row.</summary>
public sealed record ItemRewardItemModel(ItemRewardData rewardData);
