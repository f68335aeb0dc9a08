using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>
/// Finds out which of two saves goes on, this device's or the server's copy: the one in which the player has done something since they were the
/// same. Where he has in both, he chooses, and the other is kept aside. Until that is known nothing is sent.
/// </summary>
static class SaveComparison
{
    /// <summary>The player whose login has been answered since the last start.</summary>
    static string s_KnownFor = "";

    static bool s_IsRefused, s_IsToldToLoad;

    /// <summary>The server's copy, if it is the later one.</summary>
    static GearsData? s_Later;

    /// <summary>While this holds nothing is sent.</summary>
    public static bool IsDue => APIHelper.GetPlayerToken() is { Length: > 0 } token
        && (Store.IsRestored || s_KnownFor != APIHelper.PlayerIdOf(token));

    /// <summary>The server's copy is the later one, and has all that was played here. The next start loads it.</summary>
    public static bool IsBehind => s_Later is not null && !HasUnsentPlay;

    /// <summary>The server's copy, while the player has yet to choose between it and this device's save.</summary>
    public static GearsData? Rival => HasUnsentPlay ? s_Later : null;

    /// <summary>Only the player or the next start can find out more.</summary>
    public static bool IsOver => s_IsRefused || s_Later is not null;

    /// <summary>No backup had the state, so there is nothing to play on with until the server answers.</summary>
    public static bool LacksState => Store.IsRestored && DBHelper.State.revision == 0;

    /// <inheritdoc cref="DeviceLoginData.plays_on"/>
    public static bool PlaysOn { get; private set; }

    /// <summary>Whether the player has done anything here that the server has never confirmed.</summary>
    public static bool HasUnsentPlay => DBHelper.State.revision != CommonRevision;

    static DBService Store => DBService.getInstance();

    /// <summary>The last state that this save and the server's copy have both had, as far as is known.</summary>
    static long CommonRevision => DBHelper.State.server_revisions.FirstOrDefault();

    /// <summary>Forgets what is known, for a start.</summary>
    [OnReset]
    public static void Begin()
    {
        s_KnownFor = "";
        s_IsRefused = s_IsToldToLoad = PlaysOn = false;
        s_Later = null;
    }

    /// <summary>The two copies are one, or will be when all that is queued has arrived.</summary>
    public static void Settle()
    {
        Begin();
        s_KnownFor = APIHelper.PlayerIdOf(APIHelper.GetPlayerToken());
        Store.ClearRestored();
    }

    /// <summary>For a server that has vanished after its login: compares anew when it is back, or at the next start.</summary>
    public static void PutOff()
    {
        Begin();
        Store.MarkOlder();
    }

    /// <summary>Logs in with the stored token, and takes a save that the server is ahead of for a restored one. Answers why it could not.</summary>
    public static async Task<int> LogIn()
    {
        var (ok, code, response) = await APIService.Awaited<LoginResponse>(APIHelper.LoginDevice);
        PlaysOn = response?.data is { plays_on: true };
        if (!ok) return ErrorMgr.FailureOf(code);

        // Whatever went to such a server would be another player's.
        string own = APIHelper.PlayerIdOf(APIHelper.GetPlayerToken());
        if (response?.data?.player is { uid.Length: > 0 } named && named.uid != own) return ErrorCode.ANSWER_REFUSED;

        UpdateTaskMgr.getInstance().ForgetSentAway();
        SpareToken.Keep(APIHelper.GetPlayerToken());
        s_KnownFor = own;
        JointWrite.IsTaken = response?.data is { takes_together: true };
        if (response?.data is { } answer) Judge(answer);
        return ErrorCode.NONE;
    }

    /// <summary>For a save that may be the older one: finds out what the server has, and queues all of this device if that is no more.</summary>
    /// <param name="isPlaying">Whether the player is under way already, so that another state could only be loaded by a new start.</param>
    /// <returns>Why it could not.</returns>
    public static async Task<int> Compare(bool isPlaying = false)
    {
        var (ok, code, response) = await APIService.Awaited<LoadAllGearsResponse>(APIHelper.FetchPlayerData);
        if (!ok || response?.data is not { } server) return ErrorMgr.FailureOf(code);

        // Of two alike the server's is whole, while the device's may have lost items. For that alone nobody begins anew. A server elsewhere need
        // not keep the number.
        s_Later = server.game_data is { data.revision: var theirs } && (theirs == DBHelper.State.revision
            ? !isPlaying
            : theirs == 0 || theirs > CommonRevision || (s_IsToldToLoad && theirs != CommonRevision)) ? server : null;
        Log.Warning(s_Later is null ? "This save is ahead of the server's copy"
            : IsBehind ? "The server's copy is later than this save"
            : "This save and the server's copy have gone apart");
        if (s_Later is null) KeepOwn(server);
        return ErrorCode.NONE;
    }

    /// <summary>The player has chosen this device's save.</summary>
    public static void RefuseRival()
    {
        if (Rival is { } server) KeepOwn(server);
    }

    /// <summary>Both, for a server that was away at the start.</summary>
    public static async Task<int> MakeUp()
    {
        int code = await LogIn();
        if (code == ErrorCode.NONE && Store.IsRestored && DBHelper.GetGameData() is not null) code = await Compare(isPlaying: true);
        s_IsRefused = code is not (ErrorCode.NONE or ErrorCode.NO_ANSWER or ErrorCode.SERVER_ERROR);
        return code;
    }

    static void Judge(DeviceLoginData server)
    {
        if (DBHelper.GetPlayer() is null || DBHelper.GetGameData() is null) return;

        s_IsToldToLoad = server.need_reload;
        long theirs = server.game_data?.data.revision ?? 0;
        bool isFromHere = theirs == DBHelper.State.revision || DBHelper.State.server_revisions.Contains(theirs);
        if (isFromHere) DBHelper.ConfirmState(theirs);
        if (server.need_upload) SendEverything();
        else if (server.need_reload || (theirs > 0 && !isFromHere)) Store.MarkOlder();
    }

    static void KeepOwn(GearsData server)
    {
        Store.KeepAside("server-copy", server);
        DBHelper.Together(() =>
        {
            long theirs = server.game_data?.data.revision ?? 0;

            // What the server has kept of the common state, and the player has not given away here, was lost here.
            if (theirs != CommonRevision) DeleteOthers(server);
            if (theirs != DBHelper.State.revision)
            {
                // Else the player's other devices would take this save for an older one, and undo it.
                DBHelper.ConfirmState(theirs);
                DBHelper.State.CountDeed();
            }
            SendEverything();
        });
    }

    static void SendEverything()
    {
        GamePlayerPrefs.SetReloadPlayerData(0);
        TaskCreator.AddTasksForEverything();
        Settle();
    }

    static void DeleteOthers(GearsData server)
    {
        TaskCreator.AddDeleteRows(new
        {
            item_list = OnlyIn(server.equipment_items),
            player_heros = OnlyIn(server.player_heros),
            player_upgrades = OnlyIn(server.player_upgrades),
            player_staminas = OnlyIn(server.player_staminas),
        });
        TaskCreator.AddDeleteAlchemyItems(OnlyIn(server.player_alchemy_stone_item));
        TaskCreator.AddDeletePetItems(OnlyIn(server.player_pet_items));
    }

    static IEnumerable<string> OnlyIn<T>(List<T>? theirs) where T : PlayerRow, CachableObject =>
        (theirs ?? []).Select(item => item.uid).Except(DBHelper.GetList<T>().Select(item => item.uid));
}
