using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>Something sold for arena or clan tokens.</summary>
public abstract class TokenShopRow : ConfigRow
{
    public string item_id = "";
    public int price;
    public int max_buy;
    public List<ItemRewardDataConfig> item_data = [];
    public TokenShopItemData data = new();
}
