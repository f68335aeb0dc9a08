namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>The look of a cell in a token shop.</summary>
public sealed class TokenShopItemData
{
    public string bg_color = "";
    public string display_name = "";
}
