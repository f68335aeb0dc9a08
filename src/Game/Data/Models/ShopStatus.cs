namespace Gildrun.Data;

/// <summary>How a row of the shop sells at this moment. The units are names of <see cref="ShopPriceUnit"/>.</summary>
public sealed record ShopSaleStatus(float price, string price_unit)
{
    /// <summary>An ad can pay instead.</summary>
    public bool ads_available { get; init; }

    /// <summary>For a chest, the price of ten.</summary>
    public float alt_price { get; init; }

    public string alt_price_unit { get; init; } = "";

    /// <summary>The minutes until a timed row can be had for an ad again.</summary>
    public int sale_wait { get; init; }
}

/// <summary>How one of today's deals sells at this moment.</summary>
public sealed record ShopDailyStatus(bool can_buy, float price, string price_unit);
