using Gildrun.Data;

namespace Gildrun.Services;

/// <summary>The player's coarse spending group, and two switches that are read once for each start of the game.</summary>
public sealed class MonetizationManager
{
    const string AdsRemovedEarlier = "buy_remove_ads_before";

    static MonetizationManager? s_Instance;

    MonetizationManager()
    {
        m_EnableOfferAfterEndless = DBHelper.GetConfigInt("enable_offer_after_endless", 1) > 0;

        // Who paid to skip advertisements keeps their rewards, whatever the remote switch says.
        bool paid = QLAdUtils.CheckRemoveAds() && UserData.GetDataInt(AdsRemovedEarlier, 1) == 1;
        UserData.SetDataInt(AdsRemovedEarlier, paid ? 1 : 0);
        m_EnableAdsReward = paid || MyFirebase.GetRemoteConfigInt("enable_ads_reward", 1) > 0;
    }

    public bool m_EnableAdsReward { get; }
    public bool m_EnableOfferAfterEndless { get; }

    public static MonetizationManager getInstance() => s_Instance ??= new MonetizationManager();

    public static bool EnableAdsRewards() => getInstance().m_EnableAdsReward;

    public static bool ShouldSpendRuby() => GetMonetizationUserSegment() >= MonetizationUserSegment.PreIAP;

    public static MonetizationUserSegment GetMonetizationUserSegment() => DBHelper.GetGameData()?.data switch
    {
        { purchase_count: > 0 } => MonetizationUserSegment.IAP,
        { ad_watched: >= 15 } or { ruby_spent: >= 500 } => MonetizationUserSegment.PreIAP,
        { ad_watched: >= 3 } => MonetizationUserSegment.Ads,
        _ => MonetizationUserSegment.Free,
    };

    [OnReset]
    static void Reset() => s_Instance = null;
}

/// <summary>How near a player is to paying, in four steps.</summary>
public enum MonetizationUserSegment { Free, Ads, PreIAP, IAP }
