namespace Gildrun.Data.Store.Tables.Events;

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
