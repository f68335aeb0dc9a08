/*
 * Builds reward bundles of equipment, stones, pets, shards and elements for GetByBoxItemByName and
 * its helpers. The Random methods filter a table and let Draw pick a row for each item, while the
 * GetSpecific methods look up one tag and let Repeat make that item as often as asked. Equipment,
 * Pet and Stone create the item objects. A null name, from a hidden draw or an open tag, marks an
 * item that RandomItemCache.GetItemId settles later, by its key or by a draw on its slot type,
 * grade or stone type.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.Rules;

// The makers of items, shards and elements. An item without a name is settled when it is granted.
public static partial class GachaManager
{
    /// <summary>
    /// Matched without regard to case. Items made for this tag have no name and carry select_item =
    /// true.
    /// </summary>
    const string ChosenByPlayer = "select_item";
    /// <summary>
    /// In lower case because Items lowers the item name first, so "Equipment" arrives here as this
    /// word.
    /// </summary>
    const string AnyEquipment = "equipment";
    const int ElementKinds = 4;

    /// <summary>Draws plain equipment of a slot type, or of any for "equipment".</summary>
    /// <param name="showRandom">The items stay nameless.</param>
    public static OfferData RandomEquipmentType(string type, int count, int rarity, bool showRandom = false)
    {
        var rows = DBHelper.GetListEquipment().FindAll(row => row.special == 0 && (type == AnyEquipment || row.type == type));
        // A row is drawn even if its name is then dropped, so a type without rows gives no items
        // in either mode.
        var items = Draw(rows, count, row => Equipment(showRandom ? null : row.name_code, rarity, special: 0));
        // A nameless item has to keep its slot type, since RandomItemCache later draws the name by
        // it. For "equipment" it stays unset, which leaves the slot open too.
        if (showRandom && type != AnyEquipment) items.ForEach(item => item.slot_type = type);
        return new OfferData { equipments = items };
    }

    /// <summary>Draws stones of a type: "alchemy_atk", "alchemy_hp", or "alchemy" for both.</summary>
    public static OfferData RandomAlchemyStoneType(
        string type, int count, int rarity, bool showRandom = false, Dictionary<string, string>? data = null)
    {
        var rows = EquipmentUtils.GetAlchemyStonesOfType(type);
        var stones = Draw(rows, count, row => Stone(showRandom ? null : row.name_code, rarity, data));
        // Set on named and nameless stones alike; GetItemId draws the name of a nameless one by
        // this type.
        stones.ForEach(stone => stone.type = type);
        return new OfferData { alchemy_stones = stones };
    }

    /// <summary>Shards of the heroes that can be had: each drawn by itself when <paramref name="random"/>, else all of one hero.</summary>
    public static OfferData RandomShard(int count, bool random)
    {
        // A hero without a data record counts as available.
        var heroes = DBHelper.GetListHeroConfigs().FindAll(hero => hero.data is null || hero.data.available > 0);
        if (heroes.Count == 0) return new OfferData();

        return new OfferData { shards = Spread(count, random, () => Dice.Pick(heroes).hero_name_code) };
    }

    /// <summary>
    /// The name is taken as it stands, with no look at the hero table.
    /// </summary>
    public static OfferData GetShard(string heroNameCode, int count) => new() { shards = { [heroNameCode] = count } };

    /// <summary>A list of so many things, each made anew.</summary>
    internal static List<T> Repeat<T>(int count, Func<T> make) => [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => make())];

    static OfferData GetElement(int heroClass, int count) => new() { element = { [heroClass] = count } };

    static OfferData RandomElement(int count, bool random) => new() { element = Spread(count, random, () => Dice.Range(0, ElementKinds)) };

    /// <summary>
    /// Rarity is Epic whatever the box row says, and the names are settled at once.
    /// </summary>
    static OfferData RandomSpecialEquipment(int count)
    {
        var rows = DBHelper.GetListEquipment().FindAll(row => row.special == 1);
        return new OfferData { equipments = Draw(rows, count, row => Equipment(row.name_code, (int)ItemRarity.Epic, special: 1)) };
    }

    /// <summary>
    /// The grade in special both filters the rows and is written on the pet, so that a nameless one
    /// is later drawn by the same grade.
    /// </summary>
    static OfferData RandomPet(int count, int rarity, int special, bool showRandom)
    {
        var rows = DBHelper.GetList<DBPet>().FindAll(row => row.special == special);
        return new OfferData { pets = Draw(rows, count, row => Pet(showRandom ? null : row.namecode, rarity, special)) };
    }

    static OfferData GetSpecificEquipment(string tag, int count, int rarity, int? special = null)
    {
        var row = IsOpen(tag) ? null : DBHelper.GetEquipmentByNameCode(tag);
        // An unknown name gives an empty bundle, not null: null would make DoGetOne try the item
        // name as a box.
        if (row is null && !IsOpen(tag)) return new OfferData();

        // The caller's grade wins, then the row's, then 0. With an open tag there is no row, so
        // "SpecialEquipment" gives 1 and "Equipment" gives 0.
        int grade = special ?? row?.special ?? 0;
        return new OfferData { equipments = Repeat(count, () => Equipment(row?.name_code, rarity, grade, Is(tag, ChosenByPlayer))) };
    }

    /// <summary>
    /// Null for an empty or unknown name code, which lets Items fall through to a random weapon
    /// instead.
    /// </summary>
    static OfferData? GetSpecificWeapon(string nameCode, int count, int rarity) =>
        nameCode.Length > 0 && DBHelper.GetWeaponConfigByNameCode(nameCode) is { } weapon
            ? new OfferData { equipments = Repeat(count, () => Equipment(nameCode, rarity, weapon.m_SpecialType)) }
            : null;

    static OfferData GetSpecificAlchemyStone(string tag, int count, int rarity, Dictionary<string, string>? data)
    {
        var row = IsOpen(tag) ? null : DBHelper.GetAlchemyStoneByNameCode(tag);
        if (row is null && !IsOpen(tag)) return new OfferData();

        // Only stones left to chance carry the extra rules; a named or player-chosen stone gets
        // none.
        var rules = Is(tag, OfflineLogic.AnyOne) ? data : null;
        return new OfferData { alchemy_stones = Repeat(count, () => Stone(row?.name_code, rarity, rules, Is(tag, ChosenByPlayer))) };
    }

    static OfferData GetSpecificPet(string tag, int count, int rarity, int? special = null)
    {
        var row = IsOpen(tag) ? null : DBHelper.GetDBPetByNamecode(tag);
        if (row is null && !IsOpen(tag)) return new OfferData();

        int grade = special ?? row?.special ?? 0;
        return new OfferData { pets = Repeat(count, () => Pet(row?.namecode, rarity, grade, Is(tag, ChosenByPlayer))) };
    }

    static EquipmentItem Equipment(string? name, int rarity, int special, bool chosen = false) =>
        new() { e_name_code = name, level = 1, rarity = rarity, special = special, select_item = chosen };

    static PetItem Pet(string? name, int rarity, int special, bool chosen = false) =>
        new() { name_code = name, level = 1, rarity = rarity, special = special, select_item = chosen };

    static AlchemyStoneItem Stone(string? name, int rarity, Dictionary<string, string>? data, bool chosen = false) => new()
    {
        e_name_code = name,
        rarity = rarity,
        select_item = chosen,
        data = data,
        custom_random = data?.GetValueOrDefault("custom_random") == "1",
    };

    /// <summary>
    /// Each item picks its own row, so the same row can come up twice. Without rows the list is
    /// empty, and Dice is not asked.
    /// </summary>
    static List<TItem> Draw<TRow, TItem>(List<TRow> rows, int count, Func<TRow, TItem> make) =>
        rows.Count == 0 ? [] : Repeat(count, () => make(Dice.Pick(rows)));

    /// <summary>
    /// One by one, five draws of 2, 0, 2, 3, 2 give { 2: 3, 0: 1, 3: 1 }. Otherwise a single draw
    /// of 2 gives { 2: 5 }. A count of 0 leaves the first form empty, but the second still holds an
    /// entry of 0.
    /// </summary>
    static Dictionary<T, int> Spread<T>(int count, bool oneByOne, Func<T> draw) where T : notnull =>
        oneByOne ? Repeat(count, draw).CountBy(drawn => drawn).ToDictionary() : new() { [draw()] = count };

    /// <summary>Whether a tag leaves the item to chance or to the player.</summary>
    static bool IsOpen(string tag) => Is(tag, OfflineLogic.AnyOne) || Is(tag, ChosenByPlayer);

    static bool Is(string tag, string word) => tag.Equals(word, StringComparison.OrdinalIgnoreCase);
}
