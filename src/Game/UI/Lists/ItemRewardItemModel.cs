using Gildrun.Meta.Shop;

namespace Gildrun.UI.Lists;

/// <summary>One reward of a row.</summary>
public sealed record ItemRewardItemModel(ItemRewardData rewardData);
