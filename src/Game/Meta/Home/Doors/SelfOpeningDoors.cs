using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Social;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>
/// The doors that open unasked now and then: the gift of the day, the invitation, the festival's offer and the prizes for ads.
/// </summary>
public static class SelfOpeningDoors
{
    /// <summary>Under it is stored when the festival's packs last opened unasked.</summary>
    public const string SeasonOffer = "SeasonEventOffer";

    const string AdRewards = nameof(GameFeature.AdRewards);
    const int UsualOfferMinutes = 15, UsualBattlesBetween = 2;

    static bool s_GaveGift;
    static int s_BattlesUntilPrizes = UsualBattlesBetween;

    /// <summary>A gift that is unlocked while the game runs comes with its announcement, not a second time after it.</summary>
    public static void BeginVisit() => s_GaveGift |= !GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyReward);

    /// <summary>The calendar opens unasked only until the player has seen it.</summary>
    public static void NoteGiftSeen() => s_GaveGift = true;

    public static void CountBattle()
    {
        if (TutorialMgr.IsTutorialOpened(AdRewards)) s_BattlesUntilPrizes = Math.Max(0, s_BattlesUntilPrizes - 1);
    }

    /// <summary>Opens the login calendar, once in a session, if there is something to claim.</summary>
    public static bool OpenGift()
    {
        if (s_GaveGift || Calling(GameFeature.DailyReward) is not { } open) return false;

        // The week's gift lights the door too, but opens nothing by itself.
        if (!DBHelper.HasDailyRewardUnclaimed()) return false;
        s_GaveGift = true;
        DailyRewardDoor.LogDay(QLGameLogCode.daily_reward_start_home);
        open();
        return true;
    }

    /// <summary>Opens the door if that is due, and answers whether it was.</summary>
    public static bool OpenInvitation()
    {
        if (HomeDoors.Of(GameFeature.InviteFriend) is not { IsReady: true } door) return false;
        if (!MyUtils.CheckInternet() || !PopupReferFriend.CheckShouldShow()) return false;

        door.Enter();
        return true;
    }

    /// <inheritdoc cref="OpenInvitation"/>
    public static bool OpenSeasonOffer()
    {
        if (HomeDoors.Named("btnSeasonEventOffer") is not { IsReady: true } door) return false;
        int pause = DBHelper.GetConfigInt("minute_between_2_season_event_offer", UsualOfferMinutes);
        if (DBHelper.GetMinutesSincePopup(SeasonOffer) < pause) return false;

        DBHelper.GetSeasonEventData().show_first_offer = 1;
        door.Enter();
        return true;
    }

    /// <inheritdoc cref="OpenInvitation"/>
    public static bool CheckShowAdReward()
    {
        if (s_BattlesUntilPrizes > 0 || Calling(GameFeature.AdRewards) is not { } open) return false;
        s_BattlesUntilPrizes = UserSegmentManager.GetUserSegmentMonetizeAction().m_Focus_RemoveAds ? 1 : UsualBattlesBetween;
        QLGameLog.LogEvent(QLGameLogCode.ad_rewards_from_game);
        open();
        return true;
    }

    static Action? Calling(GameFeature feature) =>
        HomeDoors.Of(feature) is { } door && door.CountWaiting() > 0 && MyUtils.CheckInternet() ? door.OpenNow : null;

    [OnReset]
    static void Reset()
    {
        s_GaveGift = false;
        s_BattlesUntilPrizes = UsualBattlesBetween;
    }
}
