/*
 * Reads the player's equipment rows and joins them with the equipment table into models, and
 * answers what is worn. Every model path first finds the owned row, then the table row by its name
 * code, and ends in OwnedAs, which lays the owner's values over the table's. The equipped row
 * holds only uids, so a worn piece is looked up again among the items. Deleting goes by uid, and
 * the loadout texts are made from the same slots.
 */
using Gildrun.Meta.Equipment;

namespace Gildrun.Data;

// A merge material has no row in the equipment table. The forms that take a perk flag or a list of rows build it all the same.
public static partial class DBHelper
{
    /// <summary>
    /// The order is that of the list from GetListEquippedItems, so moving an entry shifts the
    /// positions its callers see.
    /// </summary>
    static readonly EquipmentSlot[] s_GearSlots =
        [EquipmentSlot.weapon, EquipmentSlot.helmet, EquipmentSlot.gloves, EquipmentSlot.armor, EquipmentSlot.belt, EquipmentSlot.boots];

    static readonly PetSlot[] s_PetSlots = [PetSlot.main, PetSlot.main_2, PetSlot.main_3];

    /// <summary>What the player has equipped, for all heroes alike; a new row that the caller stores, when there is none yet.</summary>
    public static DBPlayerEquipment GetPlayerEquipment() =>
        GetItemById<DBPlayerEquipment>(GetPlayerId()) ?? new() { uid = PlayerRow.NewUid(), playerUid = GetPlayerId() };

    /// <summary>The six gear slots in their order, with null for an empty one.</summary>
    public static List<EquipmentModel?> GetListEquippedItems() =>
        [.. s_GearSlots.Select(GetPlayerEquipment().GetItem).Select(uid => GetPlayerEquipmentItemByUid(uid))];

    /// <summary>True for a worn piece or a deployed pet; stones do not count.</summary>
    public static bool CheckPlayerEquipping(string? uid)
    {
        // The slots are fetched once and then compared by uid. An empty uid is turned away, since
        // it could otherwise match a slot that holds nothing.
        var slots = GetPlayerEquipment();
        return !string.IsNullOrEmpty(uid) && s_GearSlots.Select(slots.GetItem).Concat(s_PetSlots.Select(slots.GetPet)).Contains(uid);
    }

    /// <summary>
    /// The cast to a nullable int lets Max answer null for a player without items, where it would
    /// throw on a plain int; that null becomes 0. Levels 3, 12 and 7 give 12.
    /// </summary>
    public static int GetHighestLevelEquipment() => GetList<DBPlayerEquipmentItem>().Max(item => (int?)item.level) ?? 0;

    public static DBPlayerEquipmentItem? GetDBPlayerEquipmentFromDB(string? uid) => GetItemById<DBPlayerEquipmentItem>(uid);

    public static DBPlayerEquipmentItem? GetDBPlayerEquipmentFromDB(List<DBPlayerEquipmentItem>? items, string? uid) =>
        items?.Find(item => item.uid == uid);

    /// <summary>
    /// Several items can share a name code and differ in rarity or level; this gives only the first
    /// match, so use the uid to reach a certain piece.
    /// </summary>
    public static DBPlayerEquipmentItem? GetPlayerEquipmentByNameCode(string? nameCode) =>
        First<DBPlayerEquipmentItem>(item => item.e_name_code == nameCode);

    public static EquipmentModel? GetPlayerEquipmentFromDB(DBPlayerEquipmentItem? item) =>
        GetPlayerEquipmentFromDB(item, GetEquipmentByNameCode(item?.e_name_code));

    /// <summary>
    /// This form goes through GetFakeEquipment, so perks are included, and a missing table row
    /// gives null.
    /// </summary>
    public static EquipmentModel? GetPlayerEquipmentFromDB(DBPlayerEquipmentItem? item, DBEquipment? dbEquipment) =>
        item is not null && GetFakeEquipment(item, dbEquipment) is { } model ? OwnedAs(item, model) : null;

    public static EquipmentModel? GetPlayerEquipmentFromDB(DBPlayerEquipmentItem? item, bool getPerkStat) =>
        GetPlayerEquipmentFromDB(item, GetEquipmentByNameCode(item?.e_name_code), getPerkStat);

    /// <summary>
    /// A null or empty table list gives null even for a merge material; there is no fallback to the
    /// stored table.
    /// </summary>
    public static EquipmentModel? GetPlayerEquipmentFromDB(
        DBPlayerEquipmentItem? item, List<DBEquipment>? cacheEquipment, bool getPerkStat = true) =>
        cacheEquipment is [_, ..]
            ? GetPlayerEquipmentFromDB(item, GetEquipmentByNameCode(item?.e_name_code, cacheEquipment), getPerkStat)
            : null;

    public static EquipmentModel? GetPlayerEquipmentFromDB(DBPlayerEquipmentItem? item, DBEquipment? dbEquipment, bool getPerkStat)
    {
        // "And" binds before "or": a missing item ends here at once, and a missing table row does
        // so only when the item is no merge material.
        if (item is null || dbEquipment is null && !item.IsMergeMaterial()) return null;

        // Without a table row the model starts with empty stats, and OwnedAs fills in name code,
        // level and rarity from the item.
        var model = OwnedAs(item, dbEquipment is null ? new() { m_Stats = new() } : ModelOf(dbEquipment, item.rarity, item.level, getPerkStat));
        // A merge material's type comes from its name code, as it has no table row to supply one.
        // Normalize comes after this, so that it sees the finished type.
        if (item.IsMergeMaterial()) model.m_Type = EquipmentUtils.GetMergeMaterialSlotType(item.e_name_code);
        model.Normalize();
        return model;
    }

    public static EquipmentModel? GetPlayerEquipmentItemByUid(string? uid) => GetPlayerEquipmentFromDB(GetDBPlayerEquipmentFromDB(uid));

    public static EquipmentModel? GetPlayerEquipmentItemByUid(string? uid, List<DBPlayerEquipmentItem>? listEquipment) =>
        GetPlayerEquipmentFromDB(GetDBPlayerEquipmentFromDB(listEquipment, uid));

    public static EquipmentModel? GetPlayerEquipmentItemByUid(
        string? uid, List<DBPlayerEquipmentItem>? listEquipment, List<DBEquipment>? listDBEquipment, bool getPerkStat) =>
        GetPlayerEquipmentFromDB(GetDBPlayerEquipmentFromDB(listEquipment, uid), listDBEquipment, getPerkStat);

    public static List<EquipmentModel> GetListPlayerEquipmentItems(bool getPerkStat = true) =>
        Models(GetList<DBPlayerEquipmentItem>(), item => GetPlayerEquipmentFromDB(item, getPerkStat));

    /// <summary>
    /// Without a rarity each row is compared with its own, which lets all rarities pass; with
    /// rarity 2 only rows of rarity 2 remain. The conversion is the form that takes just the item,
    /// so merge materials yield no model here, unlike in the list with the perk flag.
    /// </summary>
    public static List<EquipmentModel> GetListPlayerEquipmentItems(string name_code, int? rarity = null) =>
        Models(All<DBPlayerEquipmentItem>(item => item.e_name_code == name_code && item.rarity == (rarity ?? item.rarity)),
            GetPlayerEquipmentFromDB);

    // Deleting an item leaves its slot as it is: the caller empties that.
    public static void DeletePlayerEquipmentId(string uid) => DeletePlayerEquipmentIds([uid]);

    public static void DeletePlayerEquipmentIds(IEnumerable<string>? uids) => DeleteRows<DBPlayerEquipmentItem>(uids);

    public static Task DeletePlayerEquipmentIdsAsync(IEnumerable<string>? uids) => AtOnce(() => DeletePlayerEquipmentIds(uids));

    /// <summary>The equipped gear, stones and pets as the texts that other players' games read.</summary>
    public static DBPlayerEquipData GetPlayerEquipData()
    {
        var slots = GetPlayerEquipment();
        // The gear stands here as weapon, helmet, belt, armor, gloves, boots, which is not the
        // order of s_GearSlots. Using that array instead would change the text that others read.
        return new DBPlayerEquipData
        {
            weapons = LoadoutText<DBPlayerEquipmentItem>([slots.weapon, slots.helmet, slots.belt, slots.armor, slots.gloves, slots.boots],
                item => new() { name_code = item.e_name_code, level = item.level, rarity = item.rarity }),
            alchemys = LoadoutText<DBPlayerAlchemyStoneItem>(s_StoneSlots.Select(slots.GetItem),
                stone => new() { name_code = stone.e_name_code, rarity = stone.rarity }),
            pets = LoadoutText<DBPlayerPetItem>(s_PetSlots.Select(slots.GetPet),
                pet => new() { name_code = pet.name_code, level = pet.level, rarity = pet.rarity }),
        };
    }

    /// <summary>
    /// The uids are turned into rows first, and only those rows are described. When none is found
    /// the answer is an empty text, not an empty JSON list.
    /// </summary>
    static string LoadoutText<T>(IEnumerable<string> uids, Converter<T, PlayerEquipData> describe) where T : PlayerRow =>
        Models(uids, GetItemById<T>) is [_, ..] rows ? Json.Write(rows.ConvertAll(describe)) : "";

    /// <summary>
    /// Writes into the given model and returns the same one, so pass a model that was just built.
    /// Name code, level and rarity overwrite what the table side had set.
    /// </summary>
    static EquipmentModel OwnedAs(DBPlayerEquipmentItem item, EquipmentModel model)
    {
        model.m_Uid = item.uid;
        model.m_PlayerUid = item.playerUid;
        model.m_NameCode = item.e_name_code;
        model.m_Level = item.level;
        model.m_Rarity = item.rarity;
        model.m_OnNew = item.onNew > 0;
        return model;
    }
}
