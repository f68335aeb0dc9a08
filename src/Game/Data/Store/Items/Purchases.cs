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

/// <summary>What a purchase by money granted, as the server is told of it.</summary>
public sealed class PurchaseRewardData
{
    public OfferData rewards = new();
    public int delay;
}
