namespace Gildrun.Data;

/// <summary>One day of a gift calendar.</summary>
[RefreshedAs("daily_reward")]
public sealed class DBDailyGift : ConfigRow
{
    /// <summary>The calendar: "daily", "chest" or "week".</summary>
    public string type = "";

    public int day;
    public List<ItemRewardDataConfig> rewards = [];

    public override string getId() => $"{type}_{day}";
}
