namespace Gildrun.Data;

/// <summary>A line of the log of shop purchases.</summary>
public sealed class DBPlayerShopItem : PlayerRow
{
    public string item_code = "";
    public string status = "";
    public string msg = "";
    public string iap_id = "";
    public string receipt = "";
    public string type = "";
}
