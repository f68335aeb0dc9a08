/*
 * Builds the name and value pairs for perk events and hands them to the game log. The popups call
 * it when an offer is shown and when perks are picked, and the helpers add the offer, run state,
 * play counts and progress. Values are read from the current run at the moment of the call, so a
 * pick must be logged before it changes the hero's perks.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Modes;

/// <summary>What the event log hears of perk choices.</summary>
static class PerkLog
{
    static GameDataManager RunData => GameDataManager.getInstance();

    public static (string, object?) Progress
    {
        get
        {
            float share = InGameManager.Battle?.GetProgress() ?? 0;
            // The invariant culture keeps a point as decimal mark on every device; a share of 0.5
            // gives "50%", and no battle gives "0%".
            return ("process_completed", FormattableString.Invariant($"{share * 100}%"));
        }
    }

    public static (string, object?) PlayCount
    {
        get
        {
            var count = DBHelper.State.GetGamePlayCount(RunData.m_GameMode, RunData.m_CurWorld);
            return ("game_play_count", $"{count.m_PlayCount} | {count.m_WinCount} | {count.m_LoseCount}");
        }
    }

    public static void TrackPerkShow(string eventName, IReadOnlyList<PerkModel> offer, int rerolls) =>
        QLGameLog.LogEvent(eventName, [.. Offer(offer, withLevels: false), .. Run(rerolls), PlayCount, Progress]);

    /// <summary>Told before the hero gets the perk.</summary>
    public static void Selected(PerkModel perk, IReadOnlyList<PerkModel> offer, int rerolls) => QLGameLog.LogEvent(
        QLGameLogCode.select_perk,
        [
            ("perk_selected", perk.m_NameCode), .. Offer(offer, withLevels: true), .. Run(rerolls), Progress, PlayCount,
            ("real_time", RunData.MissionSeconds),
        ]);

    public static void SelectedAll(IReadOnlyList<PerkModel> offer, int rerolls) =>
        QLGameLog.LogEvent(QLGameLogCode.selelct_all_perk, [.. Offer(offer, withLevels: true), .. Run(rerolls)]);

    /// <summary>
    /// Keys count from 1 by place in the offer: the first card gives perk_1 and, with levels,
    /// perk_1_type and perk_1_level.
    /// </summary>
    static IEnumerable<(string, object?)> Offer(IReadOnlyList<PerkModel> offer, bool withLevels)
    {
        foreach (var (index, perk) in offer.Index())
        {
            string name = $"perk_{index + 1}";
            yield return (name, perk.m_NameCode);
            if (!withLevels) continue;

            yield return ($"{name}_type", perk.m_Category.ToString());
            // This is the level held before the pick, 0 for a perk not yet learned; logging after
            // AddPerk would report the raised one.
            yield return ($"{name}_level", PerkUtils.Held(perk.m_PerkName)?.currentStacking ?? 0);
        }
    }

    static (string, object?)[] Run(int rerolls) =>
    [
        ("reroll_count", rerolls), ("level", RunData.m_Level), ("game_mode", RunData.m_GameMode.ToString()),
        ("chapter_id", $"{RunData.m_CurWorld}"), ("run_id", RunData.m_RunID),
        ("hero", RunData.m_CurHero?.m_NameCode), ("hero_level", $"{RunData.m_CurHero?.m_Level}"),
    ];
}
