namespace Gildrun.Data;

/// <summary>A quest that runs through a whole season event.</summary>
[RefreshedAs("season_event_quest")]
public sealed class DBSeasonEventQuest : SeasonEventRow
{
    public string questId = "";
    public List<ItemRewardDataConfig> rewards = [];
    public string variable = "";
    public int value;

    public override string getId() => $"{event_code}_{questId}";
}
