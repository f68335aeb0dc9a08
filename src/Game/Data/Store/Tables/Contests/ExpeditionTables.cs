namespace Gildrun.Data;

/// <summary>A clan boss; the first row is the current one.</summary>
[RefreshedAs("clan_boss_battle")]
public sealed class DBClanBossBattle : ConfigRow
{
    public int season_number;
    public string name_code = "";
    public string battle_name = "";
    public string battle_map_name = "";
    public string island = "";
    public DBClanBossBattleData data = new();
}

/// <summary>The lives and the time of a clan boss.</summary>
public sealed class DBClanBossBattleData
{
    public int power_scale_offset;
    public int boss_lives;
    public float time_fight;
}

/// <summary>A chest that a clan opens with medals.</summary>
[RefreshedAs("clan_battle_reward")]
public sealed class DBClanBattleReward : ConfigRow
{
    public string type = "";
    public int goal;
    public int difficulty;
    public List<ItemRewardDataConfig> rewards = [];
}

/// <summary>Which kind of clan battle a medal chest belongs to.</summary>
public enum ClanBattleRewardType { NormalBattle, BossBattle }

/// <summary>What a rank in the clan expedition is paid.</summary>
[RefreshedAs("clan_challengemode_reward")]
public sealed class DBClanRankingReward : RankRewardRow
{
    public int difficulty;
}
