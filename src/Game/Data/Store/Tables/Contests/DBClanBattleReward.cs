using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>A chest that a clan opens with medals.</summary>
[RefreshedAs("clan_battle_reward")]
public sealed class DBClanBattleReward : ConfigRow
{
    public string type = "";
    public int goal;
    public int difficulty;
    public List<ItemRewardDataConfig> rewards = [];
}
