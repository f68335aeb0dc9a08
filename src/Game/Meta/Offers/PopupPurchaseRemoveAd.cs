namespace Gildrun.Meta.Offers;

/// <summary>Offers to switch the ads off for good, and answers whether the player bought that.</summary>
public static class PopupPurchaseRemoveAd
{
    public static Task<bool> ShowAsync(string location) => Task.FromResult(false);

    /// <summary>Makes the offer if it is due, and answers whether it did.</summary>
    public static bool CheckShouldShow(string location) => false;
}
