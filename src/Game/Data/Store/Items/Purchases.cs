namespace Gildrun.Data;

/// <summary>A completed purchase in the store.</summary>
public sealed class PurchaseItemData
{
    /// <summary>The store's id of the product.</summary>
    public string iap_id = "";

    public string receipt = "";
    public string transactionId = "";

    /// <summary>In the currency that <see cref="isoCode"/> names.</summary>
    public decimal price;

    public string isoCode = "";
    public bool validPurchase;
}

/// <summary>A gift that follows a purchase by money, as the server is told of it.</summary>
public sealed class PurchaseRewardData
{
    /// <summary>Tells two equal gifts apart, and one that is sent again from a new one.</summary>
    public string uid = "";

    public OfferData rewards = new();

    /// <summary>The seconds until it is delivered.</summary>
    public int delay;
}
