/*
 * Turns the start and end of a clan battle into log events, with one method for each pairing of
 * moment and battle kind. The methods keep no state: callers supply the counts, which are logged
 * as given. Event codes and parameter names are what the log receives, so renaming one changes the
 * recorded data.
 */
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Social;

/// <summary>Reports the clan's battles to the log.</summary>
public static class ClanBattleUtils
{
    public static void LogTrackStartBattleNormal(string startBy, int totalCount) => QLGameLog.LogEvent(
        QLGameLogCode.clan_battle_normal_start, ("event_type", GameMode.ClanBattle_Normal), ("start_by", startBy),
        ("total_start_count", totalCount));

    /// <summary>
    /// Boss events also carry start_count and max_count, next to the total that normal battles log.
    /// </summary>
    public static void LogTrackStartBattleBoss(string startBy, int startCount, int maxCount, int totalCount) => QLGameLog.LogEvent(
        QLGameLogCode.clan_battle_boss_start, ("event_type", GameMode.ClanBattle_Boss), ("start_by", startBy),
        ("start_count", startCount), ("max_count", maxCount), ("total_start_count", totalCount));

    /// <summary>
    /// End events repeat the fields of their start event and add the outcome as complete_type.
    /// </summary>
    public static void LogTrackEndBattleNormal(string startBy, int totalCount, string outcome) => QLGameLog.LogEvent(
        QLGameLogCode.clan_battle_normal_end, ("event_type", GameMode.ClanBattle_Normal), ("start_by", startBy),
        ("total_start_count", totalCount), ("complete_type", outcome));

    public static void LogTrackEndBattleBoss(string startBy, int startCount, int maxCount, int totalCount, string outcome) =>
        QLGameLog.LogEvent(
            QLGameLogCode.clan_battle_boss_end, ("event_type", GameMode.ClanBattle_Boss), ("start_by", startBy),
            ("start_count", startCount), ("max_count", maxCount), ("total_start_count", totalCount), ("complete_type", outcome));
}
