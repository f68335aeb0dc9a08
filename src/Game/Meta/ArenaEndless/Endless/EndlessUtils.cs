using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The tower's party, and the player's record of the season.</summary>
public static class EndlessUtils
{
    public const int MaxHeroes = 4;

    const int FreeSlots = 3;
    const string AdditionalSlotsKey = "additional_endless_slots";

    /// <summary>The name codes of the party, in the order of their places.</summary>
    public static IReadOnlyList<string> Deployed => Party;

    public static int OpenSlots => Math.Min(MaxHeroes, FreeSlots + Math.Max(0, GetAdditionalSlot()));

    static List<string> Party => DBHelper.State.endless_hero_deployed;

    static EndlessData Season => DBHelper.State.GetEndlessData();

    public static int GetAdditionalSlot() => UserData.GetDataInt(AdditionalSlotsKey);

    public static void SetAdditionalSlot(int increase) =>
        UserData.SetDataInt(AdditionalSlotsKey, Math.Max(0, GetAdditionalSlot()) + increase);

    public static List<HeroModel> GetParty() => [.. Party.Select(DBHelper.GetOwnedHero).OfType<HeroModel>()];

    /// <summary>Drops whoever is gone.</summary>
    public static void CheckValidity()
    {
        if (Party.RemoveAll(nameCode => DBHelper.GetOwnedHero(nameCode) is null) > 0) Save();
    }

    /// <summary>Sends a hero in, in the place of another if one is named; one who is in already leaves. Answers whether he is in now.</summary>
    public static bool Toggle(string nameCode, string? replaced)
    {
        bool wasIn = Party.Remove(nameCode);
        if (!wasIn && replaced is not null) Party.Remove(replaced);
        bool isIn = !wasIn && Party.Count < OpenSlots;
        if (isIn) Party.Add(nameCode);
        Save();
        return isIn;
    }

    /// <summary>The party as the server keeps it.</summary>
    public static string TeamRecord()
    {
        var weapon = DBHelper.GetCurrentHero()?.m_Weapon;
        return Json.Write(new
        {
            team_formation = GetParty().Select(hero => new { name_code = hero.m_NameCode, level = hero.m_Level, evolve = hero.m_Evolve }),
            weapon = string.IsNullOrEmpty(weapon?.m_NameCode)
                ? new object()
                : new { name_code = weapon.m_NameCode, level = weapon.m_Level, rarity = (int)weapon.m_Rarity },
        });
    }

    /// <summary>Notes the season that an answer belongs to. The record of another one counts for nothing in it.</summary>
    /// <param name="playerID">The player's entry in it, if the answer tells.</param>
    public static void EnterSeason(int seasonID, int? playerID = null)
    {
        var season = Season;
        int entry = playerID ?? season.season_player_id;
        if (season.isInit && season.season_id == seasonID && season.season_player_id == entry) return;

        bool isOther = season.season_id != seasonID || (season.season_player_id != 0 && season.season_player_id != entry);
        if (season.isInit && isOther)
        {
            season.ResetEndlessData();
            entry = playerID ?? 0;
        }
        season.season_id = seasonID;
        season.season_player_id = entry;
        season.isInit = true;
        Save();
    }

    /// <summary>The better of the own best floor and the server's; the server is told of one that it does not know.</summary>
    public static int Reconcile(int serverFloor)
    {
        var record = Season.local_high_score;
        if (serverFloor < record.floor)
        {
            APIHelper.CreateEndlessModeMatch(Json.Write(new { record.floor, record.time_play }), null);
            return record.floor;
        }
        if (serverFloor == record.floor) return serverFloor;

        Season.local_high_score = new EndlessHighScore { floor = serverFloor };
        Save();
        return serverFloor;
    }

    static void Save()
    {
        DBHelper.SaveGameData();
        TaskCreator.AddTaskUpdateGameData();
    }
}
