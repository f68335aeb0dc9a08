using Gildrun.Core;
using Gildrun.Net;
using SQLite;

namespace Gildrun.Data;

public static partial class DBHelper
{
    const float SaveDelay = 1;
    const int NoFrame = -1;

    static DBGameData? s_GameData;
    static DBPlayer? s_Player;
    static DelayedCall s_DeferredSave;
    static bool s_IsUnsaved;
    static bool s_TellServer;
    static bool s_InTransaction;
    static int s_RowsWrittenInFrame = NoFrame;

    /// <summary>The game data, for code that only runs once there is a player.</summary>
    public static DBGameData CurrentGameData => GetGameData() ?? throw new InvalidOperationException("There is no player yet");

    /// <summary>The player's state blob; while there is no player, a blank one that is never stored.</summary>
    public static DBUserProperty State => GetGameData()?.data ?? new DBUserProperty();

    /// <summary>Whether the record has been saved since the server was last sent it.</summary>
    public static bool IsServerBehind { get; private set; }

    public static string GetPlayerId() => GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID);

    /// <summary>Reads the tables that say who plays. Unlike the queries it throws: a failure must not be taken for "nobody".</summary>
    public static void LoadPlayerTables()
    {
        Load<DBPlayer>();
        Load<DBGameData>();
        Load<DBPlayerHero>();
    }

    /// <summary>The current player's record: change it in place, then call <see cref="SaveGameData()"/>.</summary>
    public static DBGameData? GetGameData()
    {
        string playerId = GetPlayerId();
        if (s_GameData?.playerUid != playerId)
        {
            WritePending();
            s_GameData = GetItemById<DBGameData>(playerId);
        }
        s_GameData?.Normalize();
        return s_GameData;
    }

    public static void SaveGameData() => SaveGameData(GetGameData());

    /// <summary>Makes the record the current one and writes it within a second, once for any number of calls.</summary>
    public static void SaveGameData(DBGameData? gameData)
    {
        if (gameData is null) return;
        if (gameData.playerUid != s_GameData?.playerUid) WritePending();

        if (!s_DeferredSave.IsPending)
        {
            s_TellServer |= gameData.gold != s_GameData?.gold || gameData.ruby != s_GameData.ruby;
            s_DeferredSave = Later.CallInRealTime(SaveDelay, WritePending);
        }
        s_GameData = gameData;
        s_IsUnsaved = IsServerBehind = true;

        // Rows were stored a moment ago, so this may be their price.
        if (s_RowsWrittenInFrame == Clock.Frame) WritePending();
    }

    /// <summary>Puts a copy of the save into the folder "kept", as must happen before anybody's progress is cleared or replaced.</summary>
    /// <exception cref="IOException">There is no copy, so nothing may be cleared.</exception>
    public static void KeepCopy(string reason)
    {
        PersitGameData();
        var database = DBService.getInstance();
        if (database.FindPlayerId() is not null && !database.KeepCopy(reason)) throw new IOException("No copy of the save could be kept");
    }

    /// <summary>Writes the game data now.</summary>
    public static void PersitGameData()
    {
        if (s_GameData is null) return;

        s_IsUnsaved = true;
        WritePending();
    }

    /// <summary>The record as it goes to the server now. It is stored first: after a sudden end the device must not be behind.</summary>
    public static DBGameData? GetGameDataForServer()
    {
        WritePending();
        if (s_GameData is { data: var state } && state.server_revisions.AddOnce(state.revision)) PersitGameData();
        IsServerBehind = false;
        return GetGameData();
    }

    /// <summary>Queues what was saved and not reported by any operation: counters, dates, what was seen.</summary>
    public static void ReportGameData()
    {
        if (GetGameData() is null) return;

        IsServerBehind = false;
        s_TellServer = true;
        PersitGameData();
    }

    /// <summary>
    /// Notes which state the server has, and that this one is no older. Were that lost, the player would be asked to choose between two games
    /// that are one.
    /// </summary>
    public static void ConfirmState(long revision)
    {
        if (s_GameData is null) return;

        s_GameData.data.revision = Math.Max(s_GameData.data.revision, revision);
        s_GameData.data.server_revisions = [revision];
        PersitGameData();
    }

    /// <summary>Makes the record the current one, and the only one in the database.</summary>
    public static void ReplaceGameData(DBGameData gameData)
    {
        s_GameData = gameData;
        s_IsUnsaved = false;
        ReplaceItems([gameData]);
    }

    public static DBPlayer? GetPlayer()
    {
        string playerId = GetPlayerId();
        if (s_Player?.uid != playerId) s_Player = GetItemById<DBPlayer>(playerId);
        return s_Player;
    }

    /// <summary>Makes the record the only player in the database.</summary>
    public static void SavePlayer(DBPlayer? player)
    {
        s_Player = player;
        if (player is not null) ReplaceItems([player]);
    }

    /// <summary>The player goes on under another id, with all that he has; whoever calls it stores the id.</summary>
    public static void ChangePlayerId(string id)
    {
        ClearCache();
        Database.ChangePlayerId(GetPlayerId(), id);
    }

    /// <summary>
    /// Runs an operation as one transaction: its rows, its queued changes and the game data are stored together or not at all.
    /// When it throws, the cache is dropped as well, so that memory says what the database says. Calls may be nested.
    /// </summary>
    public static void Together(Action operation)
    {
        WritePending();
        bool isOutermost = !s_InTransaction;
        try
        {
            InTransaction(operation);
        }
        catch when (isOutermost)
        {
            DropCache();
            throw;
        }
    }

    /// <inheritdoc cref="Together(Action)"/>
    public static T Together<T>(Func<T> operation)
    {
        T result = default!;
        Together(() => { result = operation(); });
        return result;
    }

    /// <summary>Like <see cref="Together(Action)"/>, but a disk that says no is logged and answered with null.</summary>
    public static T? TryTogether<T>(Func<T> operation) where T : class
    {
        // Inside another operation the failure must go on, to undo that one too.
        bool isOutermost = !s_InTransaction;
        try
        {
            return Together(operation);
        }
        catch (Exception failure) when (isOutermost && (failure is SQLiteException || Files.IsFailure(failure)))
        {
            Log.Error("Storing an operation", failure);
            return null;
        }
    }

    /// <summary>Stores the gear, stones, pets and heroes of a reward, queues them for the server, and tells the screens.</summary>
    public static void SaveBaseReward(BaseRewardData? data)
    {
        if (data is null) return;

        Write("a reward", () =>
        {
            AddNewItems(data.equipments);
            AddNewItems(data.alchemy_stones);
            AddNewItems(data.pets);
            AddNewItems(data.unlock_heros);
            TaskCreator.UpdateReward(data);
        });
        if (data.equipments is [_, ..] || data.alchemy_stones is [_, ..]) Messages.Post(GameEvent.EVENT_GET_NEW_EQUIPMENTS);
        if (data.unlock_heros is [_, ..]) Messages.Post(GameEvent.EVENT_GET_NEW_HEROES);
    }

    public static Task SaveBaseRewardAsync(BaseRewardData? data) => AtOnce(() => SaveBaseReward(data));

    static void WritePending()
    {
        if (s_IsUnsaved && !s_InTransaction) Write("the game data", () => { });
    }

    // Whoever changes rows has mostly changed a balance too, saved or not yet: it goes with them.
    static void WriteRows<T>(Action write)
    {
        s_IsUnsaved = s_GameData is not null;
        Write(typeof(T).Name, write);
        if (!s_InTransaction) s_RowsWrittenInFrame = Clock.Frame;
    }

    static void Write(string what, Action write)
    {
        if (s_InTransaction) write();
        else Log.Guard($"Storing {what}", () => InTransaction(write));
    }

    static void InTransaction(Action operation)
    {
        if (s_InTransaction)
        {
            operation();
            return;
        }

        s_InTransaction = true;
        try
        {
            bool isStored = Database.Transaction(() =>
            {
                operation();
                if (s_IsUnsaved && s_GameData is { } gameData) WriteGameData(gameData);
            });
            if (!isStored) throw new IOException("The database refused a write, so nothing of the operation is stored");

            s_IsUnsaved = s_TellServer = false;
        }
        finally
        {
            s_InTransaction = false;
        }
    }

    static void WriteGameData(DBGameData gameData)
    {
        if (TryLoad<DBGameData>()) s_Cache.SaveItem(gameData);
        if (s_TellServer) TaskCreator.AddTaskUpdateGameData();
        Database.AddNewItem(gameData);
    }
}
