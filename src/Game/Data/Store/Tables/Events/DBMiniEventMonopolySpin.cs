namespace Gildrun.Data;

/// <summary>A field of the dice board; the rows fill it in their order.</summary>
[RefreshedAs("mini_event_monopoly_spin")]
public sealed class DBMiniEventMonopolySpin : ConfigRow
{
    public int slot_number;
    public string slot_type = "";
    public List<ItemRewardDataConfig> rewards = [];
    public Dictionary<string, string>? data;
}
