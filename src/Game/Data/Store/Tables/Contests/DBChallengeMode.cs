namespace Gildrun.Data;

/// <summary>A challenge stage of a world.</summary>
[RefreshedAs("challenge_mode")]
public sealed class DBChallengeMode : ConfigRow
{
    public int world;
    public int number;
    public int index;
    public List<ItemRewardDataConfig> rewards = [];

    public override string getId() => $"{index}";
}
