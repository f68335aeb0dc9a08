namespace Gildrun.Data;

/// <summary>A chest or a score prize of a mini event.</summary>
[RefreshedAs("mini_event_reward")]
public sealed class DBMiniEventReward : ConfigRow
{
    public int index;
    public string mini_event_name_code = "";
    public string category = "";
    public int show_reward_item;
    public int goal;
    public List<ItemRewardDataConfig> rewards = [];
    public Dictionary<string, string>? data;
}
