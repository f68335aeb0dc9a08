using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

// What wants an ad, money or a favour: a return to the home brings one.
public sealed partial class HomeTrigger
{
    const int UsualMostOffers = 1;

    // Since the last battle or start, whatever other scenes the player has been to meanwhile.
    static int s_Offered;

    static bool s_TriedOpeningAd;

    readonly List<(string Key, Func<bool> Trigger, bool IsForMoney)> m_Offers = [];

    /// <summary>Queues an offer behind the news. Under its key is stored when it was last seen: the one that has waited longest is next.</summary>
    public void AddOffer(string key, Func<bool> trigger, bool isForMoney) => m_Offers.Add((key, trigger, isForMoney));

    /// <summary>
    /// Opens an offer unasked, if this return to the home has brought none yet and, for money, the player is no beginner. Its trigger answers
    /// whether it showed, and so does this.
    /// </summary>
    public static bool Offer(Func<bool> trigger, bool isForMoney) => MayOffer(isForMoney) && CountOffer(trigger());

    /// <summary>The same for one that costs money and is due, which is then shown.</summary>
    public static void OfferForMoney(Action show) => Offer(
        () =>
        {
            show();
            return true;
        },
        isForMoney: true);

    /// <summary>Whether the player stands where an offer may open unasked.</summary>
    public static bool IsPlaceForOffers =>
        SceneHome.IsFree && SceneHome.instance is { m_CurHomeSubScreen: SceneHome.HomeSubScreen.Battle };

    /// <summary>Shows the offer whose turn it is, if one is due.</summary>
    public void ShowNextOffer()
    {
        foreach (var (key, trigger, isForMoney) in m_Offers.OrderBy(offer => DBHelper.GetOfferPopupTime(offer.Key) ?? DateTime.MinValue))
        {
            if (!Offer(() => ShowOnce(key, trigger), isForMoney)) continue;

            DBHelper.StampOfferPopup(key);
            return;
        }
    }

    static bool MayOffer(bool isForMoney) =>
        s_Offered < DBHelper.GetConfigInt("cf_max_home_popup_show", UsualMostOffers) && (!isForMoney || OfferMgr.MayAskForMoney);

    static bool CountOffer(bool hasShown)
    {
        if (hasShown) s_Offered++;
        return hasShown;
    }

    static bool ShowOpeningAd()
    {
        if (s_TriedOpeningAd || !QLAdUtils.CheckShowAdInterstitial(AdInterPlace.open_game)) return false;

        s_TriedOpeningAd = true;
        QLAdUtils.ShowInterstitial(nameof(AdInterPlace.open_game));
        return !SceneHome.IsFree;
    }
}
