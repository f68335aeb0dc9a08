using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>One level of a battle-pass season.</summary>
[RefreshedAs("bp_rewards")]
public sealed class DBBattlePassReward : ConfigRow
{
    public int token;
    public int season;
    public int rewardId;

    /// <summary>Null: this level has no free reward.</summary>
    public List<ItemRewardDataConfig>? box_normal;

    public List<ItemRewardDataConfig> box_bp = [];
    public DBBattlePassRewardData data = new();

    public override string getId() => $"{season}_{rewardId}";
}
