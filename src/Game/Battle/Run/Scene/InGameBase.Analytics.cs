namespace Gildrun.Battle.Run;

// The match reports.
public abstract partial class InGameBase
{
    /// <summary>Reports the state of the run after so many seconds, and then at the usual intervals.</summary>
    public void TrackMinute(int seconds) { }
    public Dictionary<string, object> GetTrackReviveData() => [];

    protected virtual void TrackMatchStart() { }

    protected virtual void TrackMatchEnd(MatchStatusType result) { }

    protected virtual void TrackLastChapterRun(MatchStatusType result) { }
}
