/*
 * Builds the JSON texts that TaskCreator queues for the player's team. Take gathers the whole team
 * from the local save, while TakeOnly wraps one list with the total power. Between the helpers an
 * empty text stands for an empty list, and neither method sends one.
 */
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The player's team as the server shows it to opponents: a JSON object whose lists are JSON texts themselves.</summary>
static class ArenaSnapshot
{
    /// <summary>The snapshot, or null for a player without heroes.</summary>
    public static string? Take()
    {
        if (DBHelper.GetListPlayerHeros().Count == 0 || DBHelper.GetGameData() is not { } game) return null;
        // Comes before the snapshot is filled, which reads total_power; a value above zero is used
        // as it stands.
        if (game.total_power <= 0) GameUtils.CalcPowerHero(isNoti: false, doSaveGameData: true);

        var snapshot = new Dictionary<string, object> { ["total_power"] = game.total_power, ["level"] = game.level };
        // Its weapons and alchemys are texts already, so they skip TextOf.
        var worn = DBHelper.GetPlayerEquipData();
        Add("hero_bonus", Heroes());
        if (DBHelper.GetCurrentHero() is { m_NameCode.Length: > 0 } current)
            Add("arena_heros", TextOf([Entry(current.m_NameCode, current.m_Level, current.m_Evolve)]));
        Add("weapons", worn.weapons);
        Add("alchemys", worn.alchemys);
        Add("pets", TextOf(Pets(game)));
        Add("player_upgrades", Upgrades());
        return Json.Write(snapshot);

        void Add(string name, string entries)
        {
            // An empty list leaves its key out.
            if (entries.Length > 0) snapshot[name] = entries;
        }
    }

    /// <summary>One list by itself, which the server puts into the snapshot that it has; null for an empty one.</summary>
    public static string? TakeOnly(string name, string entries) => entries.Length == 0 ? null : Json.Write(
        new Dictionary<string, object> { [name] = entries, ["total_power"] = DBHelper.CurrentGameData.total_power });

    public static string Heroes() => TextOf(DBHelper.GetListPlayerHeros().Select(EntryOf));

    /// <summary>The owned heroes of a formation.</summary>
    public static string Heroes(IEnumerable<string> nameCodes)
    {
        var owned = DBHelper.GetListPlayerHeros();
        // Keeps the formation's order and drops names without an owned hero, as OfType passes over
        // null: of A, B and C without B, A and C remain.
        return TextOf(nameCodes.Select(name => owned.Find(hero => hero.hero_name_code == name)).OfType<DBPlayerHero>().Select(EntryOf));
    }

    public static string Upgrades() => TextOf(DBHelper.GetListPlayerUpgrades());

    static string TextOf(IEnumerable<object> entries) => entries.ToList() is { Count: > 0 } list ? Json.Write(list) : "";

    static IEnumerable<PlayerPetEquipData> Pets(DBGameData game)
    {
        var loadout = DBHelper.GetPlayerEquipment();
        foreach (string uid in new[] { loadout.pet_main, loadout.pet_main_2, loadout.pet_main_3 })
        {
            // A slot without a pet is skipped and the list closes up: if only pet_main_3 finds
            // one, it stands first.
            if (DBHelper.GetPlayerPetByUID(uid) is not { } pet) continue;
            yield return new PlayerPetEquipData
            {
                petData = Entry(pet.name_code, pet.level, pet.rarity),
                petTrait = game.data.pet_trait.GetValueOrDefault(uid) is { Count: > 0 } traits ? traits : null,
            };
        }
    }

    /// <summary>
    /// A hero's evolve travels as rarity.
    /// </summary>
    static PlayerEquipData EntryOf(DBPlayerHero hero) => Entry(hero.hero_name_code, hero.level, hero.evolve);

    static PlayerEquipData Entry(string nameCode, int level, int rarity) => new() { name_code = nameCode, level = level, rarity = rarity };
}
