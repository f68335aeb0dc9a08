using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Run;

// What the event log is told about a run.
public abstract partial class InGameBase
{
    /// <summary>The run as it stands, for the events of the revive's offer; null when it cannot be described.</summary>
    public Dictionary<string, string>? GetTrackReviveData()
    {
        Dictionary<string, string>? data = null;
        Log.Guard("Describing the run for a revive", () => data = Describe(MatchReport.Of(this).RunInfo(100 * GetProgress()), withPets: false)
            .Bosses(m_MissionController.RoundCount).Stats().Counters().PlayCount().Payload);
        return data;
    }

    /// <summary>Reports the state of the run after so many seconds, and then at the usual intervals until it ends.</summary>
    public void TrackMinute(float timeTrack)
    {
        if (!IS_ENDED_GAME && InGameManager.IS_ON_GAME && timeTrack > 0) Later.Call(timeTrack, TrackMinuteData, Object);
    }

    /// <summary>A world has been entered.</summary>
    public void TrackNewPlaythrough() =>
        Log.Guard("Reporting a world's start", () => GameTracking.TrackStartWorld(WorldReport.OfStart(this).Payload));

    public void TrackWin() => Log.Guard("Reporting a world's win", () => GameTracking.TrackWinWorld(WorldReport.OfWin(this).Payload));

    public void TrackLose() => Log.Guard("Reporting a world's loss", () => GameTracking.TrackLoseWorld(WorldReport.OfLoss(this).Payload));

    protected virtual void TrackMatchStart() => Log.Guard("Reporting a run's start", () => GameTracking.TrackMatchStart(
        Describe(MatchReport.Of(this).RunInfo(0, "start"))
            .Bosses(m_MissionController.RoundCount).Stats().Counters().PlayCount().Season().Payload));

    protected virtual void TrackMatchEnd(MatchStatusType result) => Log.Guard("Reporting a run's end", () => GameTracking.TrackMatchEnd(
        DescribeFights(Describe(MatchReport.Of(this).RunInfo(100 * GetProgress(), result)))
            .Stats().Counters().PlayCount(result).Season().Payload));

    /// <summary>What the report of a run's end tells of its rounds.</summary>
    protected virtual MatchReport DescribeFights(MatchReport report) =>
        report.Bosses(m_MissionController.RoundCount).HeroHealth(m_MissionController.RoundCount);

    /// <summary>Remembers about the player how his last story run went.</summary>
    protected virtual void TrackLastChapterRun(MatchStatusType result)
    {
        if (IS_TEST_MAP || RunData.m_GameMode != GameMode.StoryMode) return;
        var record = MatchReport.RecordOfMode();
        int wins = record.m_WinCount + (result == MatchStatusType.Win ? 1 : 0);
        int losses = record.m_LoseCount + (result == MatchStatusType.Lose ? 1 : 0);
        QLGameLog.SetFirebaseUserProperty(UserProperty.LAST_CHAPTER_RUN, FormattableString.Invariant(
            $"{RunData.m_CurWorld} | {100 * GetProgress():0.00} | {100 * GetBossHPRatio():0.00} | {RunData.m_Level} | ")
            + $"{record.m_PlayCount} | {wins} | {losses} | {MatchReport.NameOf(result)}");
    }

    static MatchReport Describe(MatchReport report, bool withPets = true) => report.Perks().Equipment(withPets).RunId();

    void TrackMinuteData()
    {
        QLGameLog.LogEvent(
            QLGameLogCode.run_process,
            ("game_mode", $"{RunData.m_GameMode}"), ("chapter_id", RunData.m_CurWorld), ("run_id", RunData.m_RunID), ("seconds", WholeSeconds),
            ("revive_count", RunData.m_ReviveCount), ("level", RunData.m_Level), ("real_time", RunData.MissionSeconds));
        if (Tuning.CF_TRACK_SECONDS >= 1) TrackMinute(Tuning.CF_TRACK_SECONDS);
    }
}
