namespace Gildrun.Data;

/// <summary>How long each kind of timed room lasts.</summary>
public static class TimeModes
{
    /// <summary>Null for a room without a fixed length.</summary>
    public static int? Seconds(this TimeMode mode) => 60 * mode switch
    {
        TimeMode.Minutes3 => 3,
        TimeMode.Minutes6 => 6,
        TimeMode.Minutes8 => 8,
        TimeMode.Minutes9 => 9,
        TimeMode.Minutes15 => 15,
        _ => (int?)null,
    };
}
