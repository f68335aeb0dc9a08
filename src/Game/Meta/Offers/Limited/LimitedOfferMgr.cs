using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Offers;

/// <summary>Keeps the short list of limited offers, and opens one of them unasked now and then.</summary>
public sealed class LimitedOfferMgr
{
    public const string Mark = "limited_offer";

    /// <summary>Under it is stored when any of them last opened unasked.</summary>
    public const string AnyOffer = nameof(GameFeature.LimitedOffer);

    const int MostOffers = 3;

    static LimitedOfferMgr? s_Instance;

    /// <summary>The one that ends soonest comes first.</summary>
    public List<DBShopItem> m_ListLimitedOffers { get; private set; } = [];

    public static LimitedOfferMgr getInstance() => s_Instance ??= new();

    public bool HasOffer() => m_ListLimitedOffers.Count > 0;

    /// <summary>While the feature is locked nothing is asked, since asking begins an offer's window.</summary>
    public void LoadLimitedOfferList() => m_ListLimitedOffers = GameFeaturesUtils.IsUnlockedFeature(GameFeature.LimitedOffer)
        ? [.. LimitedOfferUtils.GetListLimitedOffers().OrderBy(ShopOfferUtils.GetSecondsLeft)
            .Take(Constants.TEST_SHOP_ITEM ? int.MaxValue : MostOffers)]
        : [];

    /// <summary>Opens the first offer that is due, and answers whether there was one.</summary>
    public bool TriggerOffer()
    {
        if (DBHelper.GetMinutesSincePopup(AnyOffer) < DBHelper.GetConfigInt("limited_offer_interval", 5)) return false;

        LoadLimitedOfferList();
        if (OfferMgr.FirstDue(m_ListLimitedOffers) is not { } offer) return false;

        ShowPopupOfferSingle(offer);
        return true;
    }

    public void ShowPopupOfferSingle(DBShopItem shopItem)
    {
        DBHelper.StampOfferPopup(shopItem.name_code, AnyOffer);
        PopupLimitedOffer.getInstance().Show(shopItem);
    }

    [OnReset]
    static void Reset() => s_Instance = null;
}
