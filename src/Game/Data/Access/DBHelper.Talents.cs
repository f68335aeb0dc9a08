/*
 * Reads the talent tables and turns the player's talents into stats. A player's row holds only a
 * talent's name and level; together they form the key of the DBUpgrade row whose stat counts.
 */
namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBUpgrade> GetListUpgrades() => GetList<DBUpgrade>();

    /// <summary>One row for each talent: that of its first level.</summary>
    public static List<DBUpgrade> GetUniqueUpgrades() => All<DBUpgrade>(row => row.level == 1);

    /// <summary>
    /// The key joins both parts: talent "armor" at level 3 is looked up as "armor_3". A level
    /// beyond the table gives null, and GetListUpgradeStat then leaves that talent out.
    /// </summary>
    public static DBUpgrade? GetUpgradeAt(string? talent, int level) => GetItemById<DBUpgrade>($"{talent}_{level}");

    public static List<DBPlayerUpgrade> GetListPlayerUpgrades() => GetList<DBPlayerUpgrade>();

    public static DBPlayerUpgrade? GetPlayerUpgrade(string? talent) => First<DBPlayerUpgrade>(row => row.upgrade_name == talent);

    public static DBUpgradePrice? GetUpgradePrice(int number) => GetItemById<DBUpgradePrice>($"{number}");

    /// <summary>What the player's talents, or the given ones, add to a hero.</summary>
    public static List<EquipmentStat> GetListUpgradeStat(List<DBPlayerUpgrade>? talents = null) =>
        Models(talents ?? GetListPlayerUpgrades(), talent => GetEquipmentStatFromDB(GetUpgradeAt(talent.upgrade_name, talent.level)?.stat));

    public static AdUpgradeData GetAdUpgradeData(string feature) => GetAdUpgradeData(GetGameData(), feature);

    /// <summary>
    /// Without game data this falls back to State, unlike GetShopBuy, which then answers 0.
    /// </summary>
    public static AdUpgradeData GetAdUpgradeData(DBGameData? gameData, string feature) =>
        (gameData?.data ?? State).ad_upgrade_data.GetOrNew(feature);
}
