using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>What the side modes that can be played a few times a day have in common.</summary>
public static class DailyEventUtils
{
    public static void LogTrackStartEvent(GameMode gameMode, string startBy, int startCount, int maxCount, int totalCount) =>
        QLGameLog.LogEvent(
            QLGameLogCode.daily_event_start, ("event_type", gameMode), ("start_by", startBy), ("start_count", startCount),
            ("max_count", maxCount), ("total_start_count", totalCount));

    /// <param name="outcome">"win", "lose" or "quit".</param>
    public static void LogTrackEndDailyEvent(
        GameMode gameMode, string startBy, int startCount, int maxCount, int totalCount, string outcome) =>
        QLGameLog.LogEvent(
            QLGameLogCode.daily_event_end, ("event_type", gameMode), ("start_by", startBy), ("start_count", startCount),
            ("max_count", maxCount), ("total_start_count", totalCount), ("complete_type", outcome));
}
