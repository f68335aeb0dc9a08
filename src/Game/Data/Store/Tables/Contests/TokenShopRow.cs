namespace Gildrun.Data;

/// <summary>Something sold for arena or clan tokens.</summary>
public abstract class TokenShopRow : ConfigRow
{
    public string item_id = "";
    public int price;
    public int max_buy;
    public List<ItemRewardDataConfig> item_data = [];
    public TokenShopItemData data = new();
}

/// <summary>The look of a cell in a token shop.</summary>
public sealed class TokenShopItemData
{
    public string bg_color = "";
    public string display_name = "";
}
