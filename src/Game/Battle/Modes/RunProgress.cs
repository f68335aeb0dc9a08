using Gildrun.Battle.Run;

namespace Gildrun.Battle.Modes;

/// <summary>How far a run has come.</summary>
static class RunProgress
{
    /// <summary>The share of the map's time that is behind the hero.</summary>
    public static float GetProgress(this InGameBase battle) =>
        battle.GetTotalMapTime() > 0 ? Maths.Clamp01(battle.GetTimer() / battle.GetTotalMapTime()) : 0;
}
