/*
 * Keeps the player's current segment, the two ad flags of his country and the tuning that goes
 * with them in one static instance. CheckMyUserSegment refreshes all of it: it sets the flags, has
 * Classify choose the segment, derives the tuning with CalcDifficultyByUserSegment, and saves and
 * logs only if the segment differs from the stored one. GetUserSegmentMonetizeAction hands out the
 * kept tuning and runs that check first when there is none. The tuning is therefore as old as the
 * last check.
 */
using Gildrun.Data;
using Gildrun.Net;
using static Gildrun.Services.MyUserSegment;

namespace Gildrun.Services;

/// <summary>Sorts the player into a segment, remembers it with the game data, and tells how the game is tuned for it.</summary>
public sealed partial class UserSegmentManager
{
    /// <summary>A purchase is recent for this many wins.</summary>
    const int RecentWins = 2;

    /// <summary>The count of wins since a purchase, for a player who made none.</summary>
    const int NoPurchase = -1;

    static UserSegmentManager s_Instance = new();

    /// <summary>
    /// Null until a check gets past the login test or GetUserSegmentMonetizeAction fills it for a
    /// guest.
    /// </summary>
    MyUserSegmentMonetizeAction? m_Action;

    public MyUserSegment m_CurUserSegment { get; private set; }
    public bool m_EnableInterstitialAdByCountry { get; private set; } = true;
    public bool m_EnableBannerAdByCountry { get; private set; } = true;

    public static UserSegmentManager getInstance() => s_Instance;

    public static MyUserSegment GetUserSegment(DBGameData? gameData) => gameData?.data.GetUserSegement() ?? Unknow;

    /// <summary>
    /// Rests on the numeric order of the enum: a member placed between Ad_NonValue and Ad_SpamAds
    /// counts as a non-spender. Classify uses the answer to choose the ladder after day 7.
    /// </summary>
    public static bool CheckIsNonSpenderSegment(MyUserSegment segment) => segment is Unknow or (>= Ad_NonValue and <= Ad_SpamAds);

    /// <summary>Works the segment out anew. Nothing is stored for a player whom the server does not know yet.</summary>
    public static MyUserSegment CheckMyUserSegment()
    {
        // Both flags come before the login test because they need only the country, so they hold
        // for guests too.
        s_Instance.m_EnableInterstitialAdByCountry = CheckEnableInterstitialByCountry();
        s_Instance.m_EnableBannerAdByCountry = CheckEnableBannerByCountry();
        // Leaves m_Action as it was, which is why GetUserSegmentMonetizeAction has a fallback of
        // its own.
        if (!APIHelper.IsLoggedIn() || DBHelper.GetGameData() is not { data: var state } gameData)
            return s_Instance.m_CurUserSegment = Ad_NonValue;

        var old = state.GetUserSegement();
        var (segment, reason) = Classify(state, old);
        s_Instance.m_CurUserSegment = segment;
        // Worked out before the early return below, since losing streaks and wins since a purchase
        // move on while the segment stays the same.
        s_Instance.m_Action = CalcDifficultyByUserSegment(
            segment, UserData.GetCurWorldID(), state.count_seri_lose, state.count_seri_win,
            state.count_win_after_purchase, state.count_win_after_purchase_10_usd);
        if (segment == old) return segment;

        state.SetUserSegment(segment);
        DBHelper.SaveGameData(gameData);
        ReportChange(state, old, segment, reason);
        return segment;
    }

    /// <summary>
    /// The first arm that fits wins. The tiers with arms of their own stand above the general
    /// purchase arm, so Tier_Minnow gets 1.2 up to chapter 5 and 1.1 after it, whatever was bought.
    /// Tier_Dolphin has none: it gets 0.9 after a recent purchase and the defaults otherwise.
    /// IAP_Dolphin gets 0.9 while on a losing streak, IAP_Whale until it has won twice in a row.
    /// </summary>
    public static MyUserSegmentMonetizeAction CalcDifficultyByUserSegment(
        MyUserSegment segment, int chapter, int countSeriLose, int countSeriWin, int winsSincePurchase, int winsSinceBigPurchase) =>
        segment switch
        {
            Tier_Whale when IsRecent(winsSinceBigPurchase) => new(0.8f),
            Tier_Whale => new(chapter <= 1 ? 0.9f : chapter <= 4 ? 1.1f : 1),
            Tier_Minnow => new(chapter <= 5 ? 1.2f : 1.1f),
            Tier_NonSpender => new(chapter <= 3 ? 1.2f : 1) { m_Focus_AdsChestShop = true },
            _ when IsRecent(winsSincePurchase) => new(0.9f),
            Ad_NonValue => new(1.2f, m_ResourceBonus_Patrol: 0.3f) { m_ShowAd_AppOpen = true, m_ShowAd_Inter = true },
            Ad_ExploreGame => new(1.15f) { m_ShowAd_AppOpen = true },
            Ad_AddictedAds => new(1.1f, m_Focus_RemoveAds: true),
            Ad_SpamAds => new(1.2f, m_Focus_RemoveAds: true) { m_ResourceBonus_Shop = 0.2f },
            IAP_Minnow => new(1.1f) { m_ResourceBonus_Shop = 0.2f },
            IAP_Dolphin when countSeriLose >= 1 => new(0.9f),
            IAP_Whale when countSeriWin <= 1 => new(0.9f),
            _ => new(),
        };

    public static MyUserSegmentMonetizeAction GetUserSegmentMonetizeAction()
    {
        // For a guest the check returns without setting m_Action. The fallback then passes 0 wins
        // since a purchase, which IsRecent accepts, and so arrives at 0.9. It is kept until a
        // check with a login replaces it.
        if (s_Instance.m_Action is null) CheckMyUserSegment();

        // A guest without a server gets the gentle tuning that follows a purchase.
        return s_Instance.m_Action ??= CalcDifficultyByUserSegment(s_Instance.m_CurUserSegment, 1, 0, 0, 0, 0);
    }

    /// <summary>
    /// True for 0, 1 and 2 wins; false for -1, which stands for no purchase, and from 3 on.
    /// </summary>
    static bool IsRecent(int winsSincePurchase) => winsSincePurchase is > NoPurchase and <= RecentWins;

    /// <summary>
    /// The old segment has to be passed in, because the state already holds the new one when this
    /// runs.
    /// </summary>
    static void ReportChange(DBUserProperty state, MyUserSegment old, MyUserSegment current, string reason) => QLGameLog.LogEvent(
        "segment_change",
        ("old_segment", old), ("current_segment", current), ("change_type", reason), ("login_day_count", state.login_day_count),
        ("rev_reward_3", state.rev_ad_video_D3), ("rev_reward_7", state.rev_ad_video_D7), ("rev_reward_all", state.rev_ad_video_all),
        ("count_reward_3", state.count_ad_video_D3), ("count_reward_7", state.count_ad_video_D7), ("count_reward_all", state.ad_watched),
        ("rev_inter_3", state.rev_ad_inter_D3), ("rev_inter_7", state.rev_ad_inter_D7), ("rev_inter_all", state.rev_ad_inter_all),
        ("count_inter_3", state.count_ad_inter_D3), ("count_inter_7", state.count_ad_inter_D7), ("count_inter_all", state.inter_watched),
        ("rev_iap_3", state.rev_iap_D3), ("rev_iap_7", state.rev_iap_D7), ("rev_iap_all", state.usd_spent),
        ("count_iap_3", state.count_iap_D3), ("count_iap_7", state.count_iap_D7), ("count_iap_all", state.purchase_count));

    /// <summary>
    /// A new instance forgets segment and tuning and sets both ad flags back to true, so the next
    /// request for the tuning starts with a check.
    /// </summary>
    [OnReset]
    static void Reset() => s_Instance = new UserSegmentManager();
}
