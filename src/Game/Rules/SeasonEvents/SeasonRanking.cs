/*
 * Supplies the season event's side of a ranking: when it runs, how the player's new total is found
 * and how it is sent. Tokens and Coins differ only in the ranking kind, the report's amount key
 * and the field read from the server's answer.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>One of the two rankings of the running season event.</summary>
sealed class SeasonRanking(string kind, string amountKey, Func<SeasonEventRankInfo, int> amountOf) : EventRanking
{
    public static SeasonRanking Tokens { get; private set; } = RankTokens();
    public static SeasonRanking Coins { get; private set; } = RankCoins();

    protected override bool IsRunning => Season is { } season && season._StartDate <= MyTimeManager.Now && MyTimeManager.Now <= season._EndDate;

    static SeasonEventConfigModel? Season => SeasonEventUtils.GetSeasonEventConfigModel();

    /// <summary>
    /// Passes null when the request fails, so that a failure is not taken for a total of 0. A
    /// player without a rank entry starts from 0; one with 120 who earns 5 gets 125. Season must
    /// not be null here.
    /// </summary>
    protected override void FindTotal(int points, Action<long?> found) =>
        APIHelper.GetSeasonEventRank(kind, Season!._StartDate, Season._EndDate, (ok, _, response) =>
            found(ok ? (long)points + (response?.data?.rankByUser is [var own, ..] ? amountOf(own) : 0) : null));

    protected override void Send(int total, Action<bool> sent)
    {
        var report = new Dictionary<string, object?>
        {
            ["type"] = kind,
            ["from"] = $"{Season?._StartDate:yyyy-MM-dd}",
            ["to"] = $"{Season?._EndDate:yyyy-MM-dd}",
            ["season_name"] = Season?._EventName,
            [amountKey] = total,
        };
        APIHelper.UpdatePlayerSeasonEventRank(Json.Write(report), (ok, _, _) =>
        {
            if (!ok) SimpleLog.Log("Season Event Rank: unable to update player point");
            sent(ok);
        });
    }

    static SeasonRanking RankTokens() => new("rank_by_token", "amount_token", place => place.amount_token);

    static SeasonRanking RankCoins() => new("rank_by_coin", "amount_coin", place => place.amount_coin);

    /// <summary>
    /// New instances leave behind whatever the old ones held, so read Tokens and Coins afresh
    /// instead of keeping a reference.
    /// </summary>
    [OnReset]
    static void Reset()
    {
        Tokens = RankTokens();
        Coins = RankCoins();
    }
}
