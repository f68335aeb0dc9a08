namespace Gildrun.Data;

/// <summary>Where the player stands on the ladder of ad rewards.</summary>
public sealed class DataAdRewards
{
    public int current_level = 1;
    public int ad_watched_today;
    public int current_level_big_reward = 1;
}
