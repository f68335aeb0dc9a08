using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>Holds the offer that completes a merge; it is not stored.</summary>
public static class OfferFuseMgr
{
    public static OfferFuseData? offer_fuse { get; set; }

    public static bool CanShowShopOffer(DBShopItem item) => offer_fuse?.shopItem.name_code == item.name_code;

    [OnReset]
    static void Reset() => offer_fuse = null;
}
