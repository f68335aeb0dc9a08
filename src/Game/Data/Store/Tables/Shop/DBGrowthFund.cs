namespace Gildrun.Data;

/// <summary>One step of the growth fund.</summary>
[RefreshedAs("growth_fund")]
public sealed class DBGrowthFund : ConfigRow
{
    public int fundId;
    public string pack = "";
    public int level;
    public List<ItemRewardDataConfig> reward_free = [];
    public List<ItemRewardDataConfig> reward_fund1 = [];
    public List<ItemRewardDataConfig> reward_fund2 = [];

    public override string getId() => $"{fundId}";
}

/// <summary>The three stretches of the growth fund.</summary>
public enum GrowthFundPack { Normal, Elite, Expert }

/// <summary>The three tracks of the growth fund; the names are stored keys.</summary>
public enum GrowthFundType { Free, Fund1, Fund2 }
