namespace Gildrun.Data;

/// <summary>A reward of a season event that is stored for the server's sake.</summary>
public sealed class DBSeasonEventReward : SeasonEventRow
{
    public int reward_id;
    public int type;
    public string item_reward = "";
    public int day;
    public SeasonRewardData? data;

    public override string getId() => $"{reward_id}";
}

/// <summary>The look of a season reward.</summary>
public sealed class SeasonRewardData
{
    public string color = "";
    public string size = "";
}
