/*
 * Joins the player's stone rows with the configured stones to answer which he owns, which are
 * rarest and which are equipped. A stone's own row gives uid, rarity and the new mark; type and
 * perks come from the configured row with the same name code. The methods that answer models share
 * one conversion, which needs both rows. Equipped stones are found through the player's equipment,
 * which holds a uid per slot.
 */
using Gildrun.Core;

namespace Gildrun.Data;

public static partial class DBHelper
{
    /// <summary>
    /// Takes in every slot numbered from atk_alchemy_1 upward, in rising order, so a new slot with
    /// a higher number would count as a stone slot too. The list of equipped stones keeps this
    /// order, which lets a position in it be turned back into a slot.
    /// </summary>
    static readonly EquipmentSlot[] s_StoneSlots = [.. Enum.GetValues<EquipmentSlot>().Where(slot => slot >= EquipmentSlot.atk_alchemy_1)];

    public static List<DBAlchemyStone> GetListAlchemyStones() => GetList<DBAlchemyStone>();

    public static DBAlchemyStone? GetAlchemyStoneByNameCode(string? name_code, List<DBAlchemyStone>? configs = null) =>
        First(row => row.name_code == name_code, configs);

    public static AlchemyStoneModel? GetPlayerAlchemyStoneFromDB(DBPlayerAlchemyStoneItem? stone, List<DBAlchemyStone>? configs = null) =>
        GetPlayerAlchemyStoneFromDB(stone, GetAlchemyStoneByNameCode(stone?.e_name_code, configs));

    /// <summary>
    /// Null when either row is missing, so an owned stone without a configured row has no model.
    /// Type 0 makes an attack stone, any other number an HP stone.
    /// </summary>
    public static AlchemyStoneModel? GetPlayerAlchemyStoneFromDB(DBPlayerAlchemyStoneItem? stone, DBAlchemyStone? dbAlchemyStone) =>
        stone is null || dbAlchemyStone is null ? null : new()
        {
            m_Uid = stone.uid,
            m_PlayerUid = stone.playerUid,
            m_NameCode = stone.e_name_code,
            m_Rarity = stone.rarity,
            m_OnNew = stone.onNew > 0,
            m_PerkName = Enums.Named<PerkType>(dbAlchemyStone.perk_support, ignoreCase: true),
            m_ListPerks = EquipmentPerkModel.GetListEquipmentPerkModel(dbAlchemyStone.perks),
            type = dbAlchemyStone.type,
            m_EquipType = dbAlchemyStone.type == 0 ? EquipmentType.atk_alchemy_stone : EquipmentType.hp_alchemy_stone,
        };

    public static DBPlayerAlchemyStoneItem? GetDBPlayerAlchemyFromDB(string? uid) => GetItemById<DBPlayerAlchemyStoneItem>(uid);

    public static DBPlayerAlchemyStoneItem? GetDBPlayerAlchemyFromDB(List<DBPlayerAlchemyStoneItem>? stones, string? uid) =>
        stones?.Find(stone => stone.uid == uid);

    /// <summary>
    /// Owned stones can share a name code; this answers just one of them, so a particular stone
    /// needs its uid.
    /// </summary>
    public static DBPlayerAlchemyStoneItem? GetPlayerAlchemyByNameCode(string? nameCode) =>
        First<DBPlayerAlchemyStoneItem>(stone => stone.e_name_code == nameCode);

    public static AlchemyStoneModel? GetPlayerAlchemyItemByUid(string? uid) => GetPlayerAlchemyStoneFromDB(GetDBPlayerAlchemyFromDB(uid));

    public static AlchemyStoneModel? GetPlayerAlchemyItemByUid(
        string? uid, List<DBPlayerAlchemyStoneItem>? listStones, List<DBAlchemyStone>? listDBAlchemy = null) =>
        GetPlayerAlchemyStoneFromDB(GetDBPlayerAlchemyFromDB(listStones, uid), listDBAlchemy);

    public static List<AlchemyStoneModel> GetListPlayerAlchemyItems() =>
        Models(GetList<DBPlayerAlchemyStoneItem>(), stone => GetPlayerAlchemyStoneFromDB(stone));

    /// <summary>
    /// Without a rarity each stone is compared with its own, which lets every rarity through.
    /// </summary>
    public static List<AlchemyStoneModel> GetListPlayerAlchemyItems(string name_code, int? rarity = null) =>
        Models(All<DBPlayerAlchemyStoneItem>(stone => stone.e_name_code == name_code && stone.rarity == (rarity ?? stone.rarity)),
            stone => GetPlayerAlchemyStoneFromDB(stone));

    public static List<AlchemyStoneModel> GetHighestRarityPlayerAlchemyStones(int type)
    {
        var stones = GetListPlayerAlchemyItems().FindAll(stone => stone.type == type);
        // Max over nullable numbers answers null for an empty list, where plain ints would throw;
        // the result is then empty. Rarities 2, 4 and 4 give both stones of 4.
        int best = stones.Max(stone => (int?)stone.m_Rarity) ?? 0;
        return stones.FindAll(stone => stone.m_Rarity == best);
    }

    /// <summary>The three attack slots, then the three HP slots, with null for an empty one.</summary>
    public static List<AlchemyStoneModel?> GetListEquippedAlchemyStones() =>
        [.. s_StoneSlots.Select(GetPlayerEquipment().GetItem).Select(uid => GetPlayerAlchemyItemByUid(uid))];

    /// <summary>
    /// Positions here no longer tell the slot, since the empty ones are gone.
    /// </summary>
    public static List<AlchemyStoneModel> GetListEquippedAlchemyStonesWithoutNull() =>
        [.. GetListEquippedAlchemyStones().OfType<AlchemyStoneModel>()];

    public static List<string> GetListEquippedAlchemyStonesNamecodeWithoutNull() =>
        GetListEquippedAlchemyStonesWithoutNull().ConvertAll(stone => stone.m_NameCode);

    /// <summary>The number of the first <see cref="EquipmentSlot"/> that holds such a stone, or -1.</summary>
    public static int CheckAlchemyNamecodeEquipped(string nameCode) =>
        GetListEquippedAlchemyStones().FindIndex(stone => stone?.m_NameCode == nameCode) is >= 0 and var at ? (int)s_StoneSlots[at] : -1;

    public static void DeletePlayerAlchemyIds(IEnumerable<string>? uids) => DeleteRows<DBPlayerAlchemyStoneItem>(uids);

    public static Task DeletePlayerAlchemyIdsAsync(IEnumerable<string>? uids) => AtOnce(() => DeletePlayerAlchemyIds(uids));
}
