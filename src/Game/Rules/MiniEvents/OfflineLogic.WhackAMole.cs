using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The thieves: what a match costs, and what it pays.
public static partial class OfflineLogic
{
    /// <summary>Pays for a match with a token, or with an ad that the caller has shown.</summary>
    public static BaseResponse PlayWhackAMole(bool byAd = false)
    {
        int tokens = MiniEventUtils.GetTokens(MiniEventType.WhackAMole);
        var answer = Operation(gameData =>
        {
            if (MiniEventUtils.GetPlaysLeft(MiniEventType.WhackAMole) < 1) return Refuse<BaseResponse>(ErrorCode.NONE);
            if (PayForPlay<BaseResponse>(gameData, MiniEventType.WhackAMole, byAd) is { } refusal) return refusal;

            gameData.data.mini_event_whackamole_data.total_play_time++;
            return Done<BaseResponse>();
        });
        if (answer.success > 0)
        {
            var state = DBHelper.State.mini_event_whackamole_data;
            QLGameLog.LogEvent(QLGameLogCode.mini_event_whack_a_mole_play,
                ("current_day", DBHelper.GetCurrentMiniEventDay(MiniEventType.WhackAMole)),
                ("whackamole_before_token", tokens), ("whackamole_after_token", state.mini_event_whackamole_token),
                ("today_play", MiniEventUtils.GetRecord(MiniEventType.WhackAMole)?.today_play),
                ("total_play", state.total_play_time), ("progress_point", state.total_mole_kill));
        }
        return answer;
    }

    /// <summary>Grants at once what the rare thief carries.</summary>
    public static BaseRewardResponse CatchSpecialMole() => Operation(gameData =>
    {
        ItemRewardDataConfig loot = new() { item_type = nameof(RewardType.equipment_special), amount = 1, rarity = (int)ItemRarity.Epic };
        return Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData([loot]), gameData, "mini_event_whackamole_mole_s");
    });

    /// <summary>Ends a match: pays for its score, and counts the thieves.</summary>
    /// <param name="strikes">How often the hammer came down.</param>
    public static BaseRewardResponse GetSmashPointReward(int score, int kills, int strikes)
    {
        var answer = Operation(gameData =>
        {
            var state = gameData.data.mini_event_whackamole_data;
            state.total_mole_kill = Amounts.Add(state.total_mole_kill, kills);
            return Granted(
                ItemRewardDataConfig.ConvertListRewardConfigToOfferData(TierOf(score)?.rewards), gameData, "mini_event_whackamole_smash_point");
        });
        if (answer.success <= 0) return answer;

        QLGameLog.LogEvent(QLGameLogCode.mini_event_whack_a_mole_timesup,
            ("current_day", DBHelper.GetCurrentMiniEventDay(MiniEventType.WhackAMole)), ("point", score),
            ("hit_rate", strikes > 0 ? (decimal)kills / strikes : 0),
            ("progress_point", DBHelper.State.mini_event_whackamole_data.total_mole_kill));
        if (kills > 0) MiniEventRanking.Of(MiniEventType.WhackAMole).Add(kills);
        return answer;
    }

    /// <summary>The highest prize whose score was reached; below all of them, the first.</summary>
    static DBMiniEventReward? TierOf(int score)
    {
        var tiers = DBHelper.GetListWhackAMoleSmashRewards();
        return tiers.FindLast(tier => tier.goal <= score) ?? tiers.FirstOrDefault();
    }
}
