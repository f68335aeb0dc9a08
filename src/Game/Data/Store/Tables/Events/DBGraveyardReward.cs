namespace Gildrun.Data;

/// <summary>A step of a reward ladder of the digging board.</summary>
[RefreshedAs("graveyard_reward")]
public sealed class DBGraveyardReward : ConfigRow
{
    public int index;
    public string category = "";
    public List<ItemRewardDataConfig> rewards = [];
    public Dictionary<string, string>? data;

    public override string getId() => $"{index}";
}
