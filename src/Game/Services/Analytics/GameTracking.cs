using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;

namespace Gildrun.Services;

/// <summary>Keeps the player's counters of ads, purchases, sessions and runs, and mirrors them into the log. The caller saves.</summary>
public static partial class GameTracking
{
    const int FirstDays = 3;
    const int FirstWeek = 7;
    const float BigPurchaseUsd = 10;

    /// <summary>Counts a watched advertisement, and saves.</summary>
    public static void TrackRewardAds(string location)
    {
        if (DBHelper.GetGameData() is not { data: var state } gameData) return;

        Note(UserProperty.AD_WATCHED, ++state.ad_watched);
        LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.AdsWatch, ++state.ad_watched_for_show_remove_ad);
        if (state.login_day_count <= FirstDays) state.count_ad_video_D3++;
        else if (state.login_day_count <= FirstWeek) state.count_ad_video_D7++;
        SaveAfterAd(gameData, $"Count ad watched: {state.ad_watched} - From: {location}");
        UserSegmentManager.CheckMyUserSegment();
    }

    /// <summary>Counts an advertisement that was shown unasked, and saves.</summary>
    public static void TrackInterAds(string location)
    {
        if (DBHelper.GetGameData() is not { data: var state } gameData) return;

        Note(UserProperty.INTER_WATCHED, ++state.inter_watched);
        if (state.login_day_count <= FirstDays) state.count_ad_inter_D3++;
        else if (state.login_day_count <= FirstWeek) state.count_ad_inter_D7++;
        SaveAfterAd(gameData, $"Count inter watched: {state.inter_watched} - From: {location}");
    }

    /// <summary>Counts a purchase by money and queues the gift that follows it; to be called in its transaction.</summary>
    public static void TrackPurchase(DBGameData? gameData, int count, string location, PurchaseItemData? data, float realUsdPrice)
    {
        if (gameData?.data is not { } state || data is null) return;

        CountPurchase(state, count, realUsdPrice);
        PurchaseRewardUtils.UpdatePurchase(data.iap_id);
        Deeds.Record(Deed.PurchaseShop);
        UserSegmentManager.CheckMyUserSegment();
        if (GameUtils.IsTester() || !data.validPurchase) return;

        if (state.purchase_count == 1)
        {
            QLGameLog.LogEvent(
                QLGameLogCode.first_iap, ("iap", data.iap_id), ("location", location), ("priceUsd", realUsdPrice), ("price", data.price));
        }
        QLGameLog.SetPurchaseProperty(state);
    }

    public static void TrackSession(DBGameData? gameData) => Note(gameData, UserProperty.SESSION_COUNT, state => ++state.session_count);

    public static void TrackGameOver(DBGameData? gameData) =>
        Note(gameData, UserProperty.GAME_OVER_COUNT, state => ++state.game_over_count);

    public static void TrackWinCount(DBGameData? gameData) => Note(gameData, UserProperty.GAME_WIN_COUNT, state => ++state.win_count);

    public static void TrackItemCollected(DBGameData? gameData, int count) =>
        Note(gameData, UserProperty.ITEM_COLLECTED, state => state.item_collected += count);

    public static void TrackCurrentResume(DBGameData? gameData, int count) =>
        Note(gameData, UserProperty.CURRENT_RESUME, state => state.current_resume = count);

    public static void TrackCoreLevel(DBGameData? gameData, int level) =>
        Note(gameData, UserProperty.CURRENT_RUN_CORE_LEVEL, state => state.current_run_core_level = level);

    public static void TrackRevive(DBGameData? gameData, int reviveCount) =>
        Note(gameData, UserProperty.CURRENT_RUN_REVIVED, state => state.current_run_revived = reviveCount);

    public static void TrackingRunTime(float time) => Note(UserProperty.CURRENT_RUN_TIME, time);

    public static void ClearCurrentMission() => Note(UserProperty.CURRENT_RUN_CORE_LEVEL, -1);

    public static void TrackCurrentMission(DBGameData? gameData, RoomModel mission)
    {
        int world = mission.m_WorldID;
        Note(gameData, UserProperty.CURRENT_WORLD_ROOM, state => state.current_world = world);
        if (gameData is not null && world == 1) QLGameLog.LogEvent(string.Format(QLGameLogCode.room_stage, world), ("world", world));
    }

    public static void TrackWorldStart(DBGameData? gameData, int world) => Note(gameData, UserProperty.WORLD_START, state =>
    {
        var starts = state.world_start ??= [];
        starts.Increase(world.ToString(), 1);
        return string.Join(',', DBHelper.GetListWorldStorys().Select(row => starts.GetValueOrDefault(row.index.ToString())));
    });

    public static void TrackGameplayCount(DBGameData? gameData) => Note(gameData, UserProperty.GAME_PLAY_COUNT, state =>
    {
        int played = state.play_story_mode_count + state.play_gold_rush_mode_count + state.play_challenge_mode_count;
        return $"{played} | {state.win_count} | {state.game_over_count}";
    });

    public static void TrackStartWorld(Dictionary<string, string> run) => QLGameLog.LogEvent(UserProperty.GAME_PLAY_PVE, run);

    public static void TrackWinWorld(Dictionary<string, string> run) => QLGameLog.LogEvent(UserProperty.GAME_WIN_PVE, run);

    public static void TrackLoseWorld(Dictionary<string, string> run) => QLGameLog.LogEvent(UserProperty.GAME_LOSE_PVE, run);

    public static void TrackMatchStart(Dictionary<string, string> run) => QLGameLog.FirebaseLogEvent(UserProperty.MATCH_START, run);

    public static void TrackMatchEnd(Dictionary<string, string> run) => QLGameLog.LogEvent(UserProperty.MATCH_END, run);

    static void CountPurchase(DBUserProperty state, int count, float usd)
    {
        state.purchase_count += count;
        state.usd_spent += usd;
        if (state.login_day_count <= FirstDays)
        {
            state.count_iap_D3 = state.count_iap_D3 + count;
            state.rev_iap_D3 = state.rev_iap_D3 + usd;
        }
        else if (state.login_day_count <= FirstWeek)
        {
            state.count_iap_D7 = state.count_iap_D7 + count;
            state.rev_iap_D7 = state.rev_iap_D7 + usd;
        }
        state.count_win_after_purchase = 0;
        if (usd >= BigPurchaseUsd) state.count_win_after_purchase_10_usd = 0;
    }

    static void SaveAfterAd(DBGameData gameData, string debugLine)
    {
        DBHelper.SaveGameData(gameData);
        QLAdUtils.LogWatchRewardTime();
        SimpleLog.Log(debugLine);
    }

    static void Note(DBGameData? gameData, string property, Func<DBUserProperty, object> update)
    {
        if (gameData is not null) Note(property, update(gameData.data));
    }

    static void Note(string property, object value) => QLGameLog.SetFirebaseUserProperty(property, value.ToString());
}
