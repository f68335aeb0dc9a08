using Gildrun.Data;

namespace Gildrun.Core;

/// <summary>When the program was started, and spans of time counted from the player's very first start.</summary>
public static class GameTime
{
    static DateTime? s_Started;

    /// <summary>In UTC. The pacing of advertisements is measured from here.</summary>
    public static DateTime start_game_time
    {
        get => s_Started ??= Clock.UtcNow;
        set => s_Started = value;
    }

    static TimeSpan Elapsed => Clock.UtcNow - GetInitTime();

    public static DateTime GetInitTime() => DBHelper.State.init_time;

    /// <summary>The whole intervals since the first start; without an interval, the seconds.</summary>
    public static long GetTimeFrameNowMin(int minutes) => (long)(minutes < 1 ? Elapsed.TotalSeconds : Elapsed.TotalMinutes / minutes);

    public static long GetTimeFrameNowSec(int seconds) => (long)(Elapsed.TotalSeconds / Math.Max(1, seconds));

    public static string GetTimeFrameNowString(int minutes) => $"game_time_{GetTimeFrameNowMin(minutes)}";

    [OnReset]
    static void Reset() => s_Started = null;
}
