namespace Gildrun.Data;

/// <summary>A goal of a world, an event or the battle pass.</summary>
[RefreshedAs("achievement")]
public sealed class DBAchievement : ConfigRow
{
    public string achieveId = "";
    public string type = "";
    public List<ItemRewardDataConfig> rewards = [];
    public string gachabox = "";
    public string variable = "";
    public string comparison = "";
    public int value;

    /// <summary>How progress is kept. 0: summed; 1: the highest; 2: the lowest.</summary>
    public int rtype;

    public override string getId() => achieveId;
}
