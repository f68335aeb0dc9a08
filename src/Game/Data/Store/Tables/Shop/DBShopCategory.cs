namespace Gildrun.Data;

/// <summary>A section of the shop.</summary>
public sealed class DBShopCategory : ConfigRow
{
    public string name_code = "";
    public int row;
    public string container = "";

    public override string getId() => name_code;
}
