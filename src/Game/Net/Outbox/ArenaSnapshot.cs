using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The player's team as the server shows it to opponents: a JSON object whose lists are JSON texts themselves.</summary>
static class ArenaSnapshot
{
    /// <summary>The snapshot, or null for a player without heroes.</summary>
    public static string? Take()
    {
        var heroes = DBHelper.GetListPlayerHeros();
        if (heroes.Count == 0 || DBHelper.GetGameData() is not { } game) return null;
        if (game.total_power <= 0) GameUtils.CalcPowerHero(isNoti: false, doSaveGameData: true);

        var snapshot = new Dictionary<string, object> { ["total_power"] = game.total_power, ["level"] = game.level };
        var worn = DBHelper.GetPlayerEquipData();
        Add("hero_bonus", heroes.Select(hero => Entry(hero.hero_name_code, hero.level, hero.evolve)));
        if (DBHelper.GetCurrentHero() is { m_NameCode.Length: > 0 } current)
            Add("arena_heros", [Entry(current.m_NameCode, current.m_Level, current.m_Evolve)]);
        if (worn.weapons.Length > 0) snapshot["weapons"] = worn.weapons;
        if (worn.alchemys.Length > 0) snapshot["alchemys"] = worn.alchemys;
        Add("pets", Pets(game));
        Add("player_upgrades", DBHelper.GetListPlayerUpgrades());
        return Json.Write(snapshot);

        void Add(string name, IEnumerable<object> entries)
        {
            if (entries.ToList() is { Count: > 0 } list) snapshot[name] = Json.Write(list);
        }
    }

    static IEnumerable<PlayerPetEquipData> Pets(DBGameData game)
    {
        var loadout = DBHelper.GetPlayerEquipment();
        foreach (string uid in new[] { loadout.pet_main, loadout.pet_main_2, loadout.pet_main_3 })
        {
            if (DBHelper.GetPlayerPetByUID(uid) is not { } pet) continue;
            yield return new PlayerPetEquipData
            {
                petData = Entry(pet.name_code, pet.level, pet.rarity),
                petTrait = game.data.pet_trait.GetValueOrDefault(uid) is { Count: > 0 } traits ? traits : null,
            };
        }
    }

    static PlayerEquipData Entry(string nameCode, int level, int rarity) => new() { name_code = nameCode, level = level, rarity = rarity };
}
