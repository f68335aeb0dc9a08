/*
 * Reports the start and the end of a climb to GameTracking. Both methods build a MatchReport of
 * this scene and pass it through Describe, which adds the same fields to each, so the two events
 * can be compared.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Modes;

// What the event log is told about a climb.
public sealed partial class SceneEndlessMode
{
    protected override void TrackMatchStart() => Log.Guard("Reporting a climb's start", () =>
        GameTracking.TrackMatchStart(Describe(MatchReport.Of(this).RunInfo(0, "start"), MatchStatusType.Play)));

    protected override void TrackMatchEnd(MatchStatusType result) => Log.Guard("Reporting a climb's end", () =>
        GameTracking.TrackMatchEnd(Describe(MatchReport.Of(this).RunInfo(m_Timer, result), result)));

    /// <summary>
    /// Reads the party and the floor at the moment of the call, so Mission must exist by then. A
    /// hero with name code A at level 12 is listed as A-12.
    /// </summary>
    Dictionary<string, string> Describe(MatchReport report, MatchStatusType result) => report
        .Add("endless_run_info", m_Timer, FloorNumber)
        .Add("list_hero", [.. Manager.m_ListHeroParty.Select(hero => $"{hero.m_HeroData.m_NameCode}-{hero.m_HeroData.m_Level}")])
        .Perks()
        .Equipment(withPets: true)
        .RunId()
        .Bosses(1, current: 0)
        .Stats()
        .Counters(RunData.m_SpeedUpAdWatched)
        .PlayCount(DBHelper.State.GetGamePlayCountEndless(), result)
        .Payload;
}
