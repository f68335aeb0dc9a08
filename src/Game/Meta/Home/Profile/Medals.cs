using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>One medal for each league of the arena, which the player keeps once he has won there.</summary>
public static class Medals
{
    const string BestLeague = "best_arena_league";

    static List<DBArenaRanking> Leagues => [.. DBHelper.GetList<DBArenaRanking>().OrderBy(league => league.id)];

    public static List<PlayerMedalModel> All()
    {
        int best = DBHelper.GetUserPropertyInt(BestLeague);
        return Leagues.ConvertAll(league => new PlayerMedalModel
        {
            medalId = league.id,
            isUnlocked = league.id <= best,
            name_code = $"medal_{league.name_code}",
            name = Texts.Of($"Arena/arena_rank_name_{league.name_code}"),
            desc = Texts.Of($"Settings/medal_{league.name_code}_desc"),
        });
    }

    /// <summary>Unlocks the medals up to that of a league.</summary>
    public static void Reach(string league)
    {
        if (Leagues.Find(row => row.name_code == league) is { } reached && reached.id > DBHelper.GetUserPropertyInt(BestLeague))
            DBHelper.SetUserProperty(BestLeague, $"{reached.id}");
    }
}
