namespace Gildrun.Data;

/// <summary>The player's stamina.</summary>
public sealed class DBStamina
{
    public const int Regenerating = 1;
    public const int Unlimited = 2;

    public int type;
    public int value;

    /// <summary>When the wait for the next point began; it means nothing while the bar is full.</summary>
    public DateTime start_time;
}
