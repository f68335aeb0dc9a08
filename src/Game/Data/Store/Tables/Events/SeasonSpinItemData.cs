namespace Gildrun.Data.Store.Tables.Events;

/// <summary>The look and level of a spin prize.</summary>
public sealed class SeasonSpinItemData
{
    public int drop_after;
    public string color = "";
    public string size = "";
    public int id;
    public int level;
}
