namespace Gildrun.Meta.ArenaEndless;

/// <summary>The challenge of the day.</summary>
public static partial class DailyChallengeUtils
{
    /// <summary>The day for which the player's challenge was drawn.</summary>
    public static DateTime GetDailyChallengeTime() => DateTime.MinValue;
}
