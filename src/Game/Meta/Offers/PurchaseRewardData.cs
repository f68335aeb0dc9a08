using Gildrun.Data.Store.Items;

namespace Gildrun.Meta.Offers;

/// <summary>What a purchase by money granted, as the server is told of it.</summary>
public sealed class PurchaseRewardData
{
    public OfferData rewards = new();
    public int delay;
}
