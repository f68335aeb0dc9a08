/*
 * Finds the arena's rewards by rank, reads its ticket limits and prices, and keeps the player's
 * team and season data. Both kinds of reward are first narrowed to a rank type and then share one
 * search by rank. The team lives in the player's state and is put in order whenever it is read.
 */
using Gildrun.Net;

namespace Gildrun.Data;

public static partial class DBHelper
{
    const int ArenaTeamSize = 3;

    public static List<DBArenaReward> GetListDBArenaReward() => GetList<DBArenaReward>();

    public static List<DBArenaReward> GetListDBArenaReward(string? rankType) => All<DBArenaReward>(row => row.rank_type == rankType);

    public static DBArenaReward? GetDBArenaRewardOfTypeAndRank(string? rankType, int rank) =>
        RewardOfRank(GetListDBArenaReward(rankType), rank);

    public static List<DBArenaDailyReward> GetListDBArenaDailyReward() => GetList<DBArenaDailyReward>();

    public static List<DBArenaDailyReward> GetListDBArenaDailyReward(string? rankType) =>
        All<DBArenaDailyReward>(row => row.rank_type == rankType);

    public static DBArenaDailyReward? GetDBArenaDailyRewardOfTypeAndRank(string? rankType, int rank) =>
        RewardOfRank(GetListDBArenaDailyReward(rankType), rank);

    public static List<DBArenaShopItem> GetListDBArenaShopItem() => GetList<DBArenaShopItem>();

    public static int GetDailyArenaTicketConfig() => GetConfigInt("daily_arena_ticket", 5);

    public static int GetDailyMaxArenaTicketAdsWatch() => GetConfigInt("daily_arena_ticket_max_ads", 5);

    public static int GetArenaRubyTicket() => GetConfigInt("arena_ticket_ruby_price", 100);

    /// <summary>
    /// The key is looked up exactly as spelled here; changing it without the row would bring back
    /// the default.
    /// </summary>
    public static int GetMaxDailyBuyTicket() => GetConfigInt("arena_tickey_ruby_buy_count", 5);

    /// <summary>The player's own map of slot to hero: filled when it is empty, and rid of heroes that are not owned.</summary>
    public static Dictionary<int, string> GetArenaFormation()
    {
        var formation = State.list_hero_arena_deploy;
        List<string> owned = [.. GetAllPlayersHeroModels().Where(hero => hero.m_IsUnlock).Select(hero => hero.m_NameCode)];
        int before = formation.Count;

        if (before == 0)
            foreach (var (slot, hero) in owned.Take(ArenaTeamSize).Index()) formation[slot] = hero;
        // Removing entries during the loop is allowed for a Dictionary in current .NET; adding
        // would throw. A gap stays open: slots 0, 1 and 2 without the hero of 1 leave 0 and 2, as
        // only an empty map is filled.
        foreach (var (slot, hero) in formation)
            if (!owned.Contains(hero)) formation.Remove(slot);

        // Comparing counts is enough, because one call either fills with owned heroes or removes
        // others, never both.
        if (formation.Count != before) SaveGameData();
        return formation;
    }

    public static void ResetPlayerArenaData(int newSeason, DBGameData? gameData = null)
    {
        gameData ??= GetGameData();
        if (gameData is null) return;

        gameData.data.ResetArenaData(newSeason);
        Write("the arena's new season", () =>
        {
            SaveGameData(gameData);
            TaskCreator.AddTaskUpdateGameData();
        });
    }

    /// <summary>
    /// The first match wins, so row order matters where ranges overlap. With the infinite mark a
    /// row from 101 to 200 also serves rank 5000; without a match the answer is null.
    /// </summary>
    static T? RewardOfRank<T>(List<T> rewards, int rank) where T : ArenaRewardRow =>
        rewards.Find(row => row.from <= rank && (rank <= row.to || row.data.infinite_rank_receive > 0));
}
