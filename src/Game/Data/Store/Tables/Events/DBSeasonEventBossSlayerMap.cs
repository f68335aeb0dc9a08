namespace Gildrun.Data;

/// <summary>A boss map of a season event, which pays after so many plays.</summary>
public sealed class DBSeasonEventBossSlayerMap : SeasonEventRow
{
    public string name_code = "";
    public int reward_goal;
    public int map_id;
    public List<ItemRewardDataConfig> rewards = [];
    public Dictionary<string, string>? data;
}
