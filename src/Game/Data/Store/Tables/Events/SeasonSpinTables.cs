namespace Gildrun.Data;

/// <summary>A spin prize that is stored for the server's sake.</summary>
public sealed class DBSeasonSpinItem : SeasonEventRow
{
    public string item = "";
    public int rate;
    public SeasonSpinItemData? data;
}

/// <summary>The look and level of a spin prize.</summary>
public sealed class SeasonSpinItemData
{
    public int drop_after;
    public string color = "";
    public string size = "";
    public int id;
    public int level;
}

/// <summary>A spin price that is stored for the server's sake.</summary>
public sealed class DBSeasonSpinPrice : SeasonEventRow
{
    public int roll_count;
    public int price;
    public SeasonSpinPriceData? data;
}

/// <summary>The level of a spin price.</summary>
public sealed class SeasonSpinPriceData
{
    public int id;
    public int level;
}
