namespace Gildrun.Meta.Offers;

/// <summary>The gifts that follow a purchase in the store.</summary>
public static class PurchaseRewardUtils
{
    public static void UpdatePurchase(string iapId) { }
}
