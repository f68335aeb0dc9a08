namespace Gildrun.Data;

/// <summary>A season of the battle pass; it runs from its start up to, but without, its end.</summary>
[RefreshedAs("bp_seasons")]
public sealed class DBBattlePassSeason : ConfigRow
{
    public int season;
    public int show;
    public string name_code = "";
    public DateTime start_date;
    public DateTime end_date;
    public BPSeasonData data = new();

    public override string getId() => $"{season}";
}

/// <summary>The look of a battle-pass season.</summary>
public sealed class BPSeasonData
{
    public string top_img = "";
}

/// <summary>A daily or seasonal task of the battle pass.</summary>
public sealed class DBBattlePassTask : ConfigRow
{
    public int season;
    public string type = "";

    /// <summary>The achievement that measures it.</summary>
    public string action = "";

    /// <summary>Days from the season's start until it unlocks.</summary>
    public int dul;

    public override string getId() => $"{action}_{season}";
}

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

/// <summary>The second premium track of a battle-pass level, and whether the level can be claimed twice.</summary>
public sealed class DBBattlePassRewardData
{
    public int allow_reclaim;
    public List<ItemRewardDataConfig> box_bp2 = [];
}
