using Gildrun.Data.Store;
using Gildrun.Data.Store.Items;
using Gildrun.Data.Store.Player;
using Gildrun.Data.Store.Tables.Battle;
using Gildrun.Data.Store.Tables.Core;

namespace Gildrun.Data.Access;

/// <summary>The way to the tables and the player's data.</summary>
public static partial class DBHelper
{
    public static T? GetItemById<T>(string id) where T : class, CachableObject => DBService.getInstance().GetList<T>().Find(row => row.getId() == id);

    public static int GetConfigInt(string name, int otherwise) => int.TryParse(GetItemById<DBGameConfig>(name)?.value, out int value) ? value : otherwise;

    public static DBGameData? GetGameData() => null;

    public static string GetUserProperty(string key, string otherwise) => otherwise;

    public static int GetUserPropertyInt(string key, int otherwise) => otherwise;

    public static void SetUserProperty(string key, string value) { }

    public static void ClearUserProperty(string key) { }

    public static List<DBPlayerUpgrade> GetListPlayerUpgrades() => [];

    public static DBWorldConfig? GetWorldByIndex(int index) => GetItemById<DBWorldConfig>($"{index}");

    public static bool CanPlayEndless() => false;

    public static int GetDailyArenaTicketConfig() => GetConfigInt("daily_arena_ticket", 5);

    public static string GetEquipmentCalcStat(EquipmentType type, int rarity) => "base";
}
