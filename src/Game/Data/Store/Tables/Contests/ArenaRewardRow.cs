using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>What a bracket of ranks in one arena tier is paid, both bounds included.</summary>
public abstract class ArenaRewardRow : ConfigRow
{
    public List<ItemRewardDataConfig> gift_mail = [];
    public List<ItemRewardDataConfig> rewards = [];
    public int from;
    public int to;
    public string rank_type = "";
    public int is_active;
    public DBArenaRewardData data = new();
}
