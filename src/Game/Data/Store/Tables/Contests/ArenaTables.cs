namespace Gildrun.Data;

/// <summary>A tier of the arena.</summary>
[RefreshedAs("pvp_ranking")]
public sealed class DBArenaRanking : ConfigRow
{
    public int rank_min;
    public int rank_max;
    public string name_code = "";
}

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

/// <summary>What an arena rank is paid at the end of the season.</summary>
[RefreshedAs("pvp_reward")]
public sealed class DBArenaReward : ArenaRewardRow;

/// <summary>What an arena rank is paid each day.</summary>
[RefreshedAs("pvp_daily_reward")]
public sealed class DBArenaDailyReward : ArenaRewardRow;

/// <summary>Whether an arena bracket is open-ended.</summary>
public sealed class DBArenaRewardData
{
    public int infinite_rank_receive;
}

/// <summary>Something sold for arena tokens.</summary>
[RefreshedAs("arena_shop_item")]
public sealed class DBArenaShopItem : TokenShopRow;
