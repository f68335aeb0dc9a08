using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Events;

/// <summary>What an exchange gives.</summary>
public sealed class DBSeasonEventShopItemData
{
    public List<ItemRewardDataConfig> items = [];

    /// <summary>Exchanges allowed by ad; below 0 there is no limit.</summary>
    public int ad_claim_count;
}
