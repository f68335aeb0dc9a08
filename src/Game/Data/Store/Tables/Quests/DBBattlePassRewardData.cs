using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>The second premium track of a battle-pass level, and whether the level can be claimed twice.</summary>
public sealed class DBBattlePassRewardData
{
    public int allow_reclaim;
    public List<ItemRewardDataConfig> box_bp2 = [];
}
