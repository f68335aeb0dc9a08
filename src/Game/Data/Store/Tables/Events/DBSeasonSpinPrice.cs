namespace Gildrun.Data.Store.Tables.Events;

/// <summary>A spin price that is stored for the server's sake.</summary>
public sealed class DBSeasonSpinPrice : SeasonEventRow
{
    public int roll_count;
    public int price;
    public SeasonSpinPriceData? data;
}
