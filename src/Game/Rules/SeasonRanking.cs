/*
 * Collects earned points and reports them to the server as a new total, one ranking for tokens and
 * one for coins. Add starts a report only when none is running; ReportWaiting reads the current
 * total, Send writes the raised one, and its callback returns to ReportWaiting for points that
 * came in meanwhile. If 5 points start a report and 3 and 4 follow during it, the next report
 * carries 7.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>Adds what the player earns to one of the server's rankings of the running season event.</summary>
/// <remarks>The server takes a new total, not an increase, so one report runs at a time and later points wait for the next.</remarks>
sealed class SeasonRanking(string kind, string amountKey, Func<SeasonEventRankInfo, int> amountOf)
{
    int m_Waiting;
    bool m_Reporting;

    public static SeasonRanking Tokens { get; } = new("rank_by_token", "amount_token", place => place.amount_token);
    public static SeasonRanking Coins { get; } = new("rank_by_coin", "amount_coin", place => place.amount_coin);

    public void Add(int points)
    {
        m_Waiting = Amounts.Add(m_Waiting, points);
        if (!m_Reporting) ReportWaiting();
    }

    void ReportWaiting()
    {
        // Taken and cleared before the requests, so points added during them are not counted
        // twice. Outside the event the points taken here are dropped.
        int points = m_Waiting;
        m_Waiting = 0;
        m_Reporting = false;
        if (points == 0 || SeasonEventUtils.GetSeasonEventConfigModel() is not { } season) return;
        if (MyTimeManager.Now < season._StartDate || MyTimeManager.Now > season._EndDate) return;

        m_Reporting = true;
        // The same season goes on to Send, so both requests name one event even if the
        // configuration changes between them.
        APIHelper.GetSeasonEventRank(kind, season._StartDate, season._EndDate, (ok, _, response) =>
        {
            if (ok) Send(season, (long)points + (response?.data?.rankByUser is [var own, ..] ? amountOf(own) : 0));
            else ReportWaiting();
        });
    }

    void Send(SeasonEventConfigModel season, long total)
    {
        var report = new Dictionary<string, object?>
        {
            ["type"] = kind,
            ["from"] = $"{season._StartDate:yyyy-MM-dd}",
            ["to"] = $"{season._EndDate:yyyy-MM-dd}",
            ["season_name"] = season._EventName,
            [amountKey] = Amounts.Clamp(total),
        };
        APIHelper.UpdatePlayerSeasonEventRank(Json.Write(report), (ok, _, _) =>
        {
            if (!ok) SimpleLog.Log("Season Event Rank: unable to update player point");
            ReportWaiting();
        });
    }

    [OnReset]
    static void Reset()
    {
        Tokens.m_Waiting = 0;
        Tokens.m_Reporting = false;
        Coins.m_Waiting = 0;
        Coins.m_Reporting = false;
    }
}
