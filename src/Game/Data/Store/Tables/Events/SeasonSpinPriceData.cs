namespace Gildrun.Data.Store.Tables.Events;

/// <summary>The level of a spin price.</summary>
public sealed class SeasonSpinPriceData
{
    public int id;
    public int level;
}
