namespace Gildrun.Data;

/// <summary>Something sold for event coins.</summary>
[RefreshedAs("season_event_shop_item")]
public sealed class DBSeasonEventShopItem : SeasonEventRow
{
    public string item_id = "";
    public int price;
    public int max_buy;
    public int ads_require;
    [StoredAs("db_data")] public DBSeasonEventShopItemData item_data = new();

    public override string getId() => $"{event_code}_{item_id}";
}

/// <summary>What an exchange gives.</summary>
public sealed class DBSeasonEventShopItemData
{
    public List<ItemRewardDataConfig> items = [];

    /// <summary>Exchanges allowed by ad; below 0 there is no limit.</summary>
    public int ad_claim_count;
}
