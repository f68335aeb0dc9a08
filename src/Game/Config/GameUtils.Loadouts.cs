/*
 * Rebuilds heroes, gear, stones, pets and talents from the JSON texts of another player. ReadList
 * parses a text and drops null entries; ReadLoadout then has each entry built by a callback and
 * keeps the first of each key. Pets and talents go through loops of their own, since they have a
 * limit on their number or a different entry type. Names are looked up in the game's own tables,
 * and levels and grades are clamped before a new object is made from them.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Pets;

namespace Gildrun.Config;

// These read what another player's game has written. A broken text is an empty list, an unknown name is left out, and nothing is
// stronger or more than the tables allow.
public static partial class GameUtils
{
    const int StonesOfAKind = 3, PetsAlong = 3;
    const int HighestGrade = (int)ItemRarity.Exalted;

    public static List<DBPlayerHero> GetListPlayerHeroFromString(string? heroData)
    {
        // The highest level is one above the last upgrade row: a top row of 49 allows level 50.
        // The cast to int? makes Max give null for an empty table instead of throwing, which
        // leaves level 1.
        int highest = 1 + (DBHelper.GetList<DBHeroUpgrade>().Max(row => (int?)row.level) ?? 0);
        return ReadLoadout(heroData, hero => hero.hero_name_code, entry => DBHelper.GetHeroConfigByNameCode(entry.name_code) is { } hero
            ? new DBPlayerHero
            {
                hero_name_code = hero.hero_name_code,
                level = Math.Clamp(entry.level, 1, highest),
                evolve = Math.Clamp(entry.rarity, 0, DBHelper.HighestEvolve),
            }
            : null);
    }

    /// <summary>One piece for each place on the body.</summary>
    public static List<EquipmentModel> GetListEquipmentFromEquipString(string? equipmentData) =>
        ReadLoadout(equipmentData, gear => gear.m_Type, entry =>
        {
            // The grade is clamped first, because the highest level is worked out from it.
            int grade = Math.Clamp(entry.rarity, 0, HighestGrade);
            int level = Math.Clamp(entry.level, 1, EquipmentUtils.GetEquipmentMaxLevel(grade));
            return DBHelper.GetFakeEquipment(DBHelper.GetEquipmentByNameCode(entry.name_code), grade, level);
        });

    /// <summary>No stone twice, and no more of a kind than there are sockets.</summary>
    public static List<AlchemyStoneModel> GetListAlchemyStoneFromEquipString(string? alchemyData)
    {
        var stones = ReadLoadout(alchemyData, stone => stone.m_NameCode, entry => DBHelper.GetPlayerAlchemyStoneFromDB(
            new DBPlayerAlchemyStoneItem { e_name_code = entry.name_code, rarity = Math.Clamp(entry.rarity, 0, HighestGrade) }));
        // Repeated stones are already gone here, so they take up no socket. Of five different
        // stones of one type, the first three in the text stay.
        return [.. stones.GroupBy(stone => stone.type).SelectMany(kind => kind.Take(StonesOfAKind))];
    }

    public static List<PlayerPetEquipData> GetListPetFromEquipString(string? petData)
    {
        List<PlayerPetEquipData> pets = [];
        foreach (var entry in ReadList<PlayerPetEquipData>(petData))
        {
            // The count is of pets accepted so far, so an unknown pet takes no place from a later
            // one.
            if (pets.Count >= PetsAlong || entry.petData is not { } pet || DBHelper.GetDBPetByNamecode(pet.name_code) is not { } kind) continue;

            int grade = Math.Clamp(pet.rarity, 0, HighestGrade);
            int level = Math.Clamp(pet.level, 1, PetUtils.GetPetMaxLevel(grade));
            pets.Add(new PlayerPetEquipData
            {
                petData = new PlayerEquipData { name_code = kind.namecode, rarity = grade, level = level },
                petTrait = entry.petTrait is { } traits ? TraitUtils.KeepKnown(traits) : null,
            });
        }
        return pets;
    }

    public static List<DBPlayerUpgrade> GetListDBPlayerUpgradesFromString(string? upgradeData)
    {
        // The top level of each talent, by name, which is both the list of known talents and their
        // limit.
        var highest = DBHelper.GetList<DBUpgrade>().GroupBy(row => row.upgrade_name)
            .ToDictionary(talent => talent.Key, talent => talent.Max(row => row.level));
        List<DBPlayerUpgrade> talents = [];
        foreach (var talent in ReadList<DBPlayerUpgrade>(upgradeData).DistinctBy(talent => talent.upgrade_name))
        {
            // The null test must stand before TryGetValue, which throws on a null key.
            if (talent.level < 1 || talent.upgrade_name is null || !highest.TryGetValue(talent.upgrade_name, out int top)) continue;
            // A level of 99 for a talent that ends at 20 becomes 20.
            talents.Add(new DBPlayerUpgrade { upgrade_name = talent.upgrade_name, level = Math.Min(talent.level, top) });
        }
        return talents;
    }

    /// <summary>A rival's power as it may be reckoned with: 0 for what is no number.</summary>
    public static float GetPowerOfOutsider(float power) => float.IsFinite(power) ? MathF.Max(0, power) : 0;

    /// <summary>
    /// The callback answers null for an entry to leave out. OfType has to drop those before
    /// DistinctBy, as oneOf reads the built object. Where two share a key, the earlier one in the
    /// text wins.
    /// </summary>
    static List<T> ReadLoadout<T, TKey>(string? text, Func<T, TKey> oneOf, Func<PlayerEquipData, T?> build) where T : class =>
        [.. ReadList<PlayerEquipData>(text).Select(build).OfType<T>().DistinctBy(oneOf)];

    /// <summary>
    /// OfType takes out the nulls that a JSON list may hold, so callers need not test the entries
    /// themselves.
    /// </summary>
    static List<T> ReadList<T>(string? text) where T : class => [.. (Json.Read<List<T?>>(text) ?? []).OfType<T>()];
}
