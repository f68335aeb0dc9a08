using Gildrun.Core;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBClanShopItem> GetListDBClanShopItem() => GetList<DBClanShopItem>();

    public static List<DBClanLevel> GetListDBClanLevel() => GetList<DBClanLevel>();

    public static DBClanLevel? GetClanLevel(int level) => First<DBClanLevel>(row => row.level == level);

    public static DBClanBossBattle? GetClanBossBattle() => GetList<DBClanBossBattle>().FirstOrDefault();

    public static DBClanBossBattle? GetClanBossBattle(string map) => First<DBClanBossBattle>(row => row.battle_map_name == map);

    /// <summary>How often a member may fight the clan's boss in one expedition.</summary>
    public static int GetMostClanBossPlays() => GetConfigInt("clan_max_phase3_play", 5);

    /// <summary>The rubies for each fight after the free one.</summary>
    public static int GetClanBossPrice() => GetConfigInt("clan_boss_battle_ruby_price", 200);

    public static List<DBClanBattleReward> GetListAllDBClanBattleReward() => GetList<DBClanBattleReward>();

    public static List<DBClanBattleReward> GetListDBClanBattleReward(string? type, int? difficulty = null) =>
        All<DBClanBattleReward>(row => row.type == type && row.difficulty == (difficulty ?? row.difficulty));

    public static List<DBClanRankingReward> GetListAllDBClanRankingReward() => GetList<DBClanRankingReward>();

    public static List<DBClanRankingReward> GetListDBClanRankingReward(int difficulty) =>
        All<DBClanRankingReward>(row => row.difficulty == difficulty);

    public static DBClanRankingReward? GetDBClanRankingReward(int difficulty, int maxRank, int minRank) =>
        GetListDBClanRankingReward(difficulty).Find(row => row.rank_min == minRank && row.rank_max == maxRank);

    /// <summary>What the player's clan grants him of one privilege; 0 without a clan, and never less.</summary>
    public static float GetOwnClanPrivilege(ClanPrivilege privilege) => State.clan_data is { is_joined_clan: > 0, clan_level: > 0 } clan
        ? Math.Max(0, GetClanPrivilege(clan.clan_level).GetValueOrDefault(privilege))
        : 0;

    /// <summary>The privileges of all levels up to that one, summed.</summary>
    public static Dictionary<ClanPrivilege, float> GetClanPrivilege(int clanLevel) => new(
        All<DBClanLevel>(row => row.level <= clanLevel).SelectMany(row => row.data.privileges)
            .AggregateBy(grant => Enums.NamedOrNumbered<ClanPrivilege>(grant.stat_type), 0f, (sum, grant) => sum + grant.stat_value));
}
