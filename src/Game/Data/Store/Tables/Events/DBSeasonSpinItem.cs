namespace Gildrun.Data.Store.Tables.Events;

/// <summary>A spin prize that is stored for the server's sake.</summary>
public sealed class DBSeasonSpinItem : SeasonEventRow
{
    public string item = "";
    public int rate;
    public SeasonSpinItemData? data;
}
