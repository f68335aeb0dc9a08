/*
 * Turns an item name with its tag, count and rarity into a reward bundle. GetByBoxItemByName tries
 * the counters, then the keys, then Supplies for things that are merely counted, then Items for
 * equipment, stones and pets, and last the name as an equipment name code. Null from all of them
 * tells DoGetOne that the name may be a box, so an empty bundle and null mean different things
 * here. GetBPOffer splits a reward string, puts its fields in the order that those methods expect
 * and mostly goes the same way; GetListBPOffer joins several such strings. The tables are only
 * read, and their lookups heed case.
 */
using System.Globalization;
using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.Rules;

// What the item names of boxes and of reward strings stand for.
public static partial class GachaManager
{
    /// <summary>
    /// Shared by the counter table and HasRemoveAds, so that both look for the same name.
    /// </summary>
    const string RemoveAdsItem = "RemoveAds";
    const string PrizeItem = "PrizeGold";
    /// <summary>
    /// The boost itself follows after a slash, and Boost reads it from there.
    /// </summary>
    const string BoostPrefix = "bp_boost";
    const string ShardPrefix = "Shard_";
    const float Percent = 100;

    /// <summary>
    /// Names whose count goes straight into one reward counter, with tag and rarity ignored. A name
    /// added here works in boxes and in IsKind at once, but in a reward string only if s_Counted
    /// lists it too.
    /// </summary>
    static readonly Dictionary<string, RewardType> s_Counters = new()
    {
        ["Gold"] = RewardType.gold,
        ["Ruby"] = RewardType.ruby,
        ["Stamina"] = RewardType.stamina,
        ["Revive"] = RewardType.revive,
        ["HealthKit"] = RewardType.health_kit,
        ["Medal"] = RewardType.medal,
        ["EventItem"] = RewardType.event_item,
        ["PuzzlePiece"] = RewardType.event_pieces,
        ["Spin"] = RewardType.spin,
        ["Rune"] = RewardType.rune,
        [RemoveAdsItem] = RewardType.remove_ads,
        ["SkipAdsToken"] = RewardType.skip_ads_token,
        ["SeasonEventToken"] = RewardType.season_event_token,
        ["SeasonEventCoin"] = RewardType.season_event_coin,
        ["MonopolyToken"] = RewardType.mini_event_monopoly_token,
        ["MonopolyElectiveDice"] = RewardType.mini_event_monopoly_elective_dice,
        ["WhackAMoleToken"] = RewardType.mini_event_whackamole_token,
        ["BounceWickToken"] = RewardType.mini_event_bouncewick_token,
        ["GraveyardPickaxe"] = RewardType.graveyard_pickaxe,
        ["GraveyardSword"] = RewardType.graveyard_sword,
        ["GraveyardTNT"] = RewardType.graveyard_TNT,
        ["HeroMaterial"] = RewardType.hero_material,
        ["PetMaterial"] = RewardType.pet_material,
        ["PetEvolveMaterial"] = RewardType.pet_evolve_material,
        ["TrainingMaterial"] = RewardType.training_material,
        ["TrainingSpecialMaterial"] = RewardType.training_special_material,
        ["ArenaToken"] = RewardType.arena_token,
        ["ArenaTicket"] = RewardType.arena_ticket,
        ["ArenaPoint"] = RewardType.arena_point,
    };

    /// <summary>
    /// Maps an item name to the entry of OfferData.keys that it raises. As with the counters, a
    /// reward string reaches only those that s_Counted lists as well.
    /// </summary>
    static readonly Dictionary<string, string> s_Keys = new()
    {
        ["KeyGold"] = "gold",
        ["KeySilver"] = "silver",
        ["KeyWood"] = "wood",
        ["KeyPetGold"] = "pet_gold",
        ["KeyPetSilver"] = "pet_silver",
        ["EKey0"] = "ekey0",
        ["EKey1"] = "ekey1",
        ["EKey2"] = "ekey2",
        ["EKey3"] = "ekey3",
    };

    /// <summary>The names that a reward string may follow with a bare count.</summary>
    static readonly HashSet<string> s_Counted =
    [
        "Gold", "Ruby", "Stamina", "Revive", "HealthKit", "Medal", "KeyGold", "KeySilver", "KeyWood", "EKey0", "EKey1", "EKey2", "EKey3",
        "Element", "Element0", "Element1", "Element2", "Element3", "Element1000", "Material", "Component", PrizeItem,
    ];

    /// <summary>The item names that are neither a counter nor a key, and that a reward string cannot simply count.</summary>
    static readonly HashSet<string> s_OtherKinds =
    [
        "PatrolGold_Hour", "ComponentRainbow", "Hero", "Shard", "Equipment", "SpecialEquipment", "Weapon", "Armor", "Boots", "Helmet",
        "Gloves", "Belt", "Gear", "Alchemy", "Alchemy_ATK", "Alchemy_HP", "Pet", "SpecialPet",
    ];

    /// <summary>Whether a box entry names a kind of item. It asks no table, so the check of the tables can use it.</summary>
    public static bool IsKind(string itemName) =>
        s_Counters.ContainsKey(itemName) || s_Keys.ContainsKey(itemName) || s_Counted.Contains(itemName) || s_OtherKinds.Contains(itemName)
        || itemName.StartsWith(ShardPrefix) || itemName.StartsWith(BoostPrefix);

    /// <summary>What an item name counts; null for a key, or for a thing of its own.</summary>
    public static RewardType? TypeOf(string itemName) => s_Counters.TryGetValue(itemName, out var type) ? type : null;

    /// <summary>The bundle for an item name, or null for a name that is no item and so may be a box.</summary>
    /// <param name="tag">Which one: a name code, "random" or "select_item"; empty draws one now.</param>
    /// <param name="randomEach">Shards and elements are drawn one by one instead of all alike.</param>
    /// <param name="hideEquipment">Items stay nameless until they are granted.</param>
    public static OfferData? GetByBoxItemByName(
        string? itemName, string? tag, int count, int rarity = 0, bool randomEach = false, bool hideEquipment = false,
        Dictionary<string, string>? data = null)
    {
        // A row without an item name gives an empty bundle, so that DoGetOne does not go on to
        // open it as a box.
        if (string.IsNullOrEmpty(itemName)) return new OfferData();
        if (s_Counters.TryGetValue(itemName, out var counter)) return new OfferData { [counter] = count };
        if (s_Keys.TryGetValue(itemName, out string? key)) return new OfferData { keys = { [key] = count } };

        tag ??= "";
        // The order matters: Supplies answers null for names it does not know, and only then does
        // Items get its turn, ending with the search for an equipment name code.
        return Supplies(itemName, tag, count, randomEach) ?? Items(itemName, tag, count, rarity, hideEquipment, data);
    }

    /// <summary>Reads one reward string, such as "Gold:100", "Shard:5:Knight" or "Weapon:2:1"; null when it names nothing.</summary>
    public static OfferData? GetBPOffer(string? bpReward)
    {
        // The two empty strings make sure that fields 1 and 2 exist: "Gold:100" becomes "Gold",
        // "100", "", "", and a missing number then reads as 0.
        string[] fields = [.. (bpReward ?? "").Split(':'), "", ""];
        var name = fields[0];
        var first = Number(fields[1]);
        var second = Number(fields[2]);
        // The fields change meaning with the name. Shards and counted names put the count first,
        // while equipment puts the rarity first and the count second. So "Weapon:2:1" asks for one
        // weapon of rarity 2, left nameless with slot type "weapon", and "Weapon:2" has a count of
        // 0 and gives no item. "Shard:5" has an empty tag and gives five shards of one drawn hero.
        return name switch
        {
            "Shard" => GetByBoxItemByName(name, fields[2], first),
            "Equipment" or "Armor" or "Weapon" or "Gear" => GetByBoxItemByName(name, "", second, first, hideEquipment: true),
            _ when s_Counted.Contains(name) => GetByBoxItemByName(name, "", first),
            _ when name.StartsWith(BoostPrefix) => Boost(name, Real(fields[1])),
            _ => NamedEquipment(name, second, first),
        };
    }

    /// <summary>Reads reward strings that are joined by ";" into one bundle.</summary>
    public static OfferData GetListBPOffer(string? bpReward)
    {
        // "Gold:100;Shard:5:Knight" ends as one bundle with 100 gold and 5 shards of Knight.
        var bundle = new OfferData();
        foreach (string part in (bpReward ?? "").Split(';')) bundle.AddOffer(GetBPOffer(part));
        return bundle;
    }

    /// <summary>
    /// Things that are counted rather than made as items; null sends the caller on to Items. An
    /// empty tag leaves material and heroes open as AnyOne, but draws shards and elements right
    /// away. "Element" with tag "2" and count 7 gives { 2: 7 }, and a tag below zero draws as an
    /// empty one does. "Shard_Knight" takes its hero from the name, not from the tag. Patrol gold
    /// is multiplied as long, so that a large product reaches Clamp before it could overflow an
    /// int.
    /// </summary>
    static OfferData? Supplies(string name, string tag, int count, bool randomEach) => name switch
    {
        PrizeItem => new OfferData { gold = PrizeGold.Of(count) },
        "PatrolGold_Hour" => new OfferData { gold = Amounts.Clamp((long)count * DBHelper.GetGoldPatrolHourly()) },
        "Element0" or "Element1" or "Element2" or "Element3" or "Element1000" => GetElement(Number(name["Element".Length..]), count),
        "Element" => tag.Length == 0 || Number(tag) < 0 ? RandomElement(count, randomEach) : GetElement(Number(tag), count),
        "Material" or "Component" => new OfferData { material = { [tag.Length == 0 ? OfflineLogic.AnyOne : tag] = count } },
        "ComponentRainbow" => new OfferData { material = { [name] = count } },
        "Hero" => new OfferData { heroes = { [tag.Length == 0 ? OfflineLogic.AnyOne : tag] = count } },
        "Shard" => tag.Length == 0 ? RandomShard(count, randomEach) : GetShard(tag, count),
        _ when name.StartsWith(ShardPrefix) => GetShard(name.Split('_')[1], count),
        _ when name.StartsWith(BoostPrefix) => Boost(name, count),
        _ => null,
    };

    /// <summary>
    /// The order of the arms decides. "Equipment" with a tag is looked up, and without one is
    /// drawn. "Weapon" first tries its tag as a name code and falls to the draw when that finds
    /// nothing. "Alchemy_ATK" and "Alchemy_HP" stay nameless and keep their data only for the
    /// AnyOne tag; any other tag is ignored and the stone is drawn. "SpecialPet" without a tag is
    /// Epic and named at once, whatever rarity and hide say, while with a tag it keeps the given
    /// rarity.
    /// </summary>
    static OfferData? Items(string name, string tag, int count, int rarity, bool hide, Dictionary<string, string>? data) => name switch
    {
        "Equipment" when tag.Length > 0 => GetSpecificEquipment(tag, count, rarity),
        "Weapon" when GetSpecificWeapon(tag, count, rarity) is { } weapons => weapons,
        "Equipment" or "Weapon" or "Armor" or "Boots" or "Helmet" or "Gloves" or "Belt" or "Gear" =>
            RandomEquipmentType(name.ToLowerInvariant(), count, rarity, hide),
        "SpecialEquipment" => tag.Length == 0 ? RandomSpecialEquipment(count) : GetSpecificEquipment(tag, count, rarity, special: 1),
        "Alchemy" when tag.Length > 0 => GetSpecificAlchemyStone(tag, count, rarity, data),
        "Alchemy_ATK" or "Alchemy_HP" when Is(tag, OfflineLogic.AnyOne) =>
            RandomAlchemyStoneType(name.ToLowerInvariant(), count, rarity, showRandom: true, data),
        "Alchemy" or "Alchemy_ATK" or "Alchemy_HP" => RandomAlchemyStoneType(name.ToLowerInvariant(), count, rarity, hide),
        "Pet" => tag.Length == 0 ? RandomPet(count, rarity, special: 0, hide) : GetSpecificPet(tag, count, rarity),
        "SpecialPet" when tag.Length == 0 => RandomPet(count, (int)ItemRarity.Epic, special: 1, showRandom: false),
        "SpecialPet" => GetSpecificPet(tag, count, rarity, special: 1),
        _ => NamedEquipment(name, count, rarity),
    };

    /// <summary>
    /// The check comes first because GetSpecificEquipment answers an unknown name with an empty
    /// bundle, whereas callers need null to tell that this is no equipment.
    /// </summary>
    static OfferData? NamedEquipment(string name, int count, int rarity) =>
        EquipmentUtils.IsEquipment(name) is null ? null : GetSpecificEquipment(name, count, rarity);

    /// <summary>
    /// Takes the part after the first slash as the boost and stores the percentage as a fraction,
    /// so 25 becomes 0.25. Without a slash the result is null.
    /// </summary>
    static OfferData? Boost(string name, float percent) =>
        name.Split('/') is [_, var boost, ..] ? new OfferData { bp_boost = { [boost] = percent / Percent } } : null;

    /// <summary>
    /// Empty or unreadable text and numbers beyond int all read as 0. A leading minus is accepted,
    /// which the "Element" tag relies on.
    /// </summary>
    static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>
    /// The invariant culture keeps the point as decimal mark, so "12.5" reads alike on every
    /// system; unreadable text gives 0.
    /// </summary>
    static float Real(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;
}
