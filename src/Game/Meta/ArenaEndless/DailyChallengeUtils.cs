using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The challenge of the day.</summary>
public static partial class DailyChallengeUtils
{
    /// <summary>The day for which the player's challenge was drawn.</summary>
    public static DateTime GetDailyChallengeTime() => DateTime.MinValue;

    public static int CountPlaysLeft() =>
        Math.Max(0, GameConfigManager.getInstance().CF_DAILY_CHALLENGE_MAX_PLAY - DBHelper.State.daily_challenge_play_time);

    public static bool CanPlayDailyChallenge() => CountPlaysLeft() > 0;

    /// <summary>It calls until it has been won, or the day's tries are used up.</summary>
    public static bool CheckNotiDailyChallenge() => DBHelper.State.daily_challenge_cleared < 1 && CanPlayDailyChallenge();
}
