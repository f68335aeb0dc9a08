using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The ball game: what a play costs, and what it pays.
public static partial class OfflineLogic
{
    /// <summary>The place of the ad that stands in for a token.</summary>
    public const string BounceWickAd = "mini_event_bouncewick_ad";

    public static BaseResponse PlayBounceWickGameByToken() =>
        Operation(gameData => PayForPlay<BaseResponse>(gameData, MiniEventType.BounceWick, byAd: false) ?? Done<BaseResponse>());

    /// <summary>Shows the ad first. Whether a play is left is asked before and after it.</summary>
    public static async Task<BaseResponse> PlayBounceWickGameByWatchAd()
    {
        if (Meta.MiniEvents.MiniEventUtils.GetRecord(MiniEventType.BounceWick) is not { mini_event_ad_play: > 0 })
            return Refuse<BaseResponse>(ErrorCode.MINI_EVENT_NOT_AD_PLAY_TIME);
        if (!await QLAdUtils.ShowRewardedVideoAsync(BounceWickAd)) return Refuse<BaseResponse>(ErrorCode.WATCH_ADS_UNKNOWN_ERROR);
        return Operation(gameData => PayForPlay<BaseResponse>(gameData, MiniEventType.BounceWick, byAd: true) ?? Done<BaseResponse>());
    }

    /// <summary>Ends a play: pays for the round that was reached, and counts the fallen.</summary>
    public static BaseRewardResponse GetMiniEventBouncewickReward(int level, int totalMobKills) => Operation(gameData =>
    {
        var state = gameData.data.mini_event_bouncewick_data;
        state.total_point = Amounts.Add(state.total_point, totalMobKills);
        return Granted(
            ItemRewardDataConfig.ConvertListRewardConfigToOfferData(BracketOf(level)?.rewards), gameData, "bouncewick_round_reward");
    });

    /// <summary>
    /// The last row that was passed: a round equal to a goal still pays the row below. Beyond all goals, and below them, the last pays.
    /// </summary>
    static DBMiniEventReward? BracketOf(int level)
    {
        var rows = DBHelper.GetListBouncewickRewardsForLevel();
        for (int index = 1; index < rows.Count; index++)
            if (rows[index - 1].goal <= level && level <= rows[index].goal) return rows[index - 1];
        return rows.LastOrDefault();
    }
}
