using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>Where every feature reads the configuration and reads or changes the player's data.</summary>
/// <remarks>
/// A row that comes from here is the cached row itself, so changing it changes the cache; a list is the caller's own.
/// A lookup answers the first match in table order, or null. For the main thread only.
/// </remarks>
public static partial class DBHelper
{
    static readonly MemoryCache s_Cache = new();

    static DBService Database => DBService.getInstance();

    /// <summary>All rows of a table; none when it cannot be read.</summary>
    public static List<T> GetList<T>() where T : class, CachableObject => TryLoad<T>() && s_Cache.GetListItems<T>() is { } rows ? rows : [];

    /// <summary>The row with that cache key, for the price of a dictionary look-up.</summary>
    public static T? GetItemById<T>(string? itemId) where T : class, CachableObject =>
        itemId is not null && TryLoad<T>() ? s_Cache.GetItem<T>(itemId) : null;

    public static void AddNewItem<T>(T? item) where T : class, CachableObject
    {
        if (item is not null) AddNewItems([item]);
    }

    /// <summary>Inserts or replaces rows, in one transaction with the game data.</summary>
    public static void AddNewItems<T>(IEnumerable<T?>? items) where T : class, CachableObject
    {
        List<T> rows = [.. items?.OfType<T>() ?? []];
        if (rows.Count == 0) return;

        // In a cache that lacks the stored rows, these would hide them.
        if (TryLoad<T>()) s_Cache.AddItems(rows);
        WriteRows<T>(() => Database.AddNewItems(rows));
        foreach (var hero in rows.OfType<DBPlayerHero>()) RefreshHeroModel(hero);
    }

    /// <summary>Writes at once: on a worker the row could miss the transaction that it belongs to, or overtake a later write.</summary>
    public static Task AddNewItemAsync<T>(T? item) where T : class, CachableObject => AtOnce(() => AddNewItem(item));

    public static void ReplaceItems<T>(IEnumerable<T?>? items) where T : class, CachableObject
    {
        List<T> rows = [.. items?.OfType<T>() ?? []];
        s_Cache.ReplaceItems(rows);
        WriteRows<T>(() => Database.ReplaceItems(rows));
        ForgetModelsOf<T>();
    }

    /// <summary>Replaces a configuration table. No list changes nothing; a failure reaches the caller and leaves the old rows.</summary>
    public static void SaveConfigs<T>(List<T>? items) where T : class, CachableObject
    {
        if (items is null) return;

        Database.SaveConfigs(items);
        s_Cache.SaveConfigs(items);
        ForgetModelsOf<T>();
    }

    /// <summary>Writes what is pending, and reads everything from the database again when it is next asked for.</summary>
    public static void ClearCache()
    {
        WritePending();
        DropCache();
    }

    /// <summary>Deletes the player, with whatever was still waiting to be written, and his unfinished run.</summary>
    public static void ClearAllPlayerData()
    {
        DropCache();
        GamePlayerPrefs.SaveCurMissionStats("");
        Database.ClearAllPlayerData();
    }

    public static int GetVersionInt(string name, int defaultValue) => Database.GetConfigVersion(name)?.version ?? defaultValue;

    static T? First<T>(Predicate<T> match, List<T>? among = null) where T : class, CachableObject =>
        (among ?? GetList<T>()).Find(match);

    static List<T> All<T>(Predicate<T> match, List<T>? among = null) where T : class, CachableObject =>
        (among ?? GetList<T>()).FindAll(match);

    /// <inheritdoc cref="CacheTable{T}.GetGroup"/>
    static List<T> Group<T>(Func<T, string> column, string? value) where T : class, CachableObject =>
        value is not null && TryLoad<T>() ? s_Cache.GetCacheTable<T>().GetGroup(column, value) : [];

    /// <summary>The models of those rows that have one.</summary>
    static List<TModel> Models<TRow, TModel>(IEnumerable<TRow> rows, Func<TRow, TModel?> build) where TModel : class =>
        [.. rows.Select(build).OfType<TModel>()];

    static void Load<T>() where T : class, CachableObject
    {
        if (s_Cache.NeedReloadCache<T>()) s_Cache.AddItems(Database.GetList<T>());
    }

    /// <summary>False when the table cannot be read, which is not the same as its being empty.</summary>
    static bool TryLoad<T>() where T : class, CachableObject
    {
        try
        {
            Load<T>();
            return true;
        }
        catch (Exception failure)
        {
            Log.ErrorOnce($"Reading the table {typeof(T).Name}: {failure.Message}");
            return false;
        }
    }

    static void DeleteRows<T>(IEnumerable<string>? uids) where T : PlayerRow
    {
        List<string> gone = [.. uids ?? []];
        if (gone.Count == 0) return;

        s_Cache.DeleteIds<T>(gone);
        WriteRows<T>(() => Database.DeleteMultiple<T>(gone));
    }

    static Task AtOnce(Action write)
    {
        write();
        return Task.CompletedTask;
    }

    static void ForgetModelsOf<T>()
    {
        if (typeof(T) == typeof(DBPlayerHero) || typeof(T) == typeof(DBHeroConfig))
        {
            s_OwnedHeroes = null;
            s_LockedHeroes = null;
        }
    }

    [OnReset]
    static void DropCache()
    {
        s_Cache.ClearCache();
        s_DeferredSave.Cancel();
        s_GameData = null;
        s_Player = null;
        s_OwnedHeroes = null;
        s_LockedHeroes = null;
        s_IsUnsaved = false;
        s_TellServer = false;
        IsServerBehind = false;
        s_RowsWrittenInFrame = NoFrame;
    }
}
