using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>
/// Finds out whether this device's save or the server's copy is the later one. That one wins, and the other is kept aside. Until a login
/// has told, nothing is sent, since it might replace later progress.
/// </summary>
static class SaveComparison
{
    /// <summary>The player whose login has been answered since the last start.</summary>
    static string s_KnownFor = "";

    static bool s_IsRefused;

    /// <summary>While this holds nothing is sent.</summary>
    public static bool IsDue => APIHelper.GetPlayerToken() is { Length: > 0 } token
        && (IsBehind || Store.IsRestored || s_KnownFor != APIHelper.PlayerIdOf(token));

    /// <summary>The server's copy is the later one. The next start loads it.</summary>
    public static bool IsBehind { get; private set; }

    /// <summary>Only the next start can find out more.</summary>
    public static bool IsOver => IsBehind || s_IsRefused;

    /// <summary>No backup had the state, so there is nothing to play on with until the server answers.</summary>
    public static bool LacksState => Store.IsRestored && DBHelper.State.revision == 0;

    static DBService Store => DBService.getInstance();

    /// <summary>Forgets what is known, for a start.</summary>
    [OnReset]
    public static void Begin()
    {
        s_KnownFor = "";
        s_IsRefused = IsBehind = false;
    }

    /// <summary>The two copies are one, or will be when all that is queued has arrived.</summary>
    public static void Settle()
    {
        Begin();
        s_KnownFor = APIHelper.PlayerIdOf(APIHelper.GetPlayerToken());
        Store.ClearRestored();
    }

    /// <summary>Logs in with the stored token, and takes a save that the server is ahead of for a restored one. Answers why it could not.</summary>
    public static async Task<int> LogIn()
    {
        var (ok, code, response) = await APIService.Awaited<LoginResponse>(APIHelper.LoginDevice);
        if (!ok) return Failure(code);

        // Whatever went to such a server would be another player's.
        string own = APIHelper.PlayerIdOf(APIHelper.GetPlayerToken());
        if (response?.data?.player is { uid.Length: > 0 } named && named.uid != own) return ErrorCode.ANSWER_REFUSED;

        UpdateTaskMgr.getInstance().IsSentAway = false;
        SpareToken.Keep(APIHelper.GetPlayerToken());
        s_KnownFor = own;
        if (response?.data is { } answer) Judge(answer);
        return ErrorCode.NONE;
    }

    /// <summary>For a restored save: queues all that the device has, or finds that it is behind. Answers why it could do neither.</summary>
    public static async Task<int> Compare()
    {
        var (ok, code, response) = await APIService.Awaited<LoadAllGearsResponse>(APIHelper.FetchPlayerData);
        if (!ok || response?.data is not { } server) return Failure(code);

        IsBehind = server.game_data is { } copy && IsLater(copy, DBHelper.CurrentGameData);
        Log.Warning(IsBehind ? "The server's copy is later than the restored save" : "The restored save is ahead of the server's copy");
        if (IsBehind) return ErrorCode.NONE;

        Store.KeepAside("server-copy", server);
        SendEverything();
        return ErrorCode.NONE;
    }

    /// <summary>Both, for a server that was away at the start.</summary>
    public static async Task<int> MakeUp()
    {
        int code = await LogIn();
        if (code == ErrorCode.NONE && !IsBehind && Store.IsRestored && DBHelper.GetGameData() is not null) code = await Compare();
        s_IsRefused = code is not (ErrorCode.NONE or ErrorCode.NO_ANSWER or ErrorCode.SERVER_ERROR);
        return code;
    }

    static void Judge(DeviceLoginData server)
    {
        if (DBHelper.GetPlayer() is null || DBHelper.GetGameData() is not { data.revision: var own }) return;

        // A server need not keep the revision.
        long theirs = server.game_data?.data.revision ?? 0;
        if (server.need_upload) SendEverything();
        else if (server.need_reload) IsBehind = true;
        else if (theirs > own) Store.MarkOlder();
        else if (theirs > 0 && theirs < own && UpdateTaskMgr.IsAllSent())
        {
            Log.Warning("The server has lost what it was sent last");
            SendEverything();
        }
    }

    static void SendEverything()
    {
        GamePlayerPrefs.SetReloadPlayerData(0);
        TaskCreator.AddTasksForEverything();
        Settle();
    }

    static bool IsLater(DBGameData server, DBGameData device)
    {
        if (device.data.revision == 0) return true;

        int lead = server.data.revision > 0
            ? server.data.revision.CompareTo(device.data.revision)
            : (server.level, server.exp).CompareTo((device.level, device.exp));

        // Of two equal ones the server's is whole, while the device's may have lost items.
        return lead > 0 || (lead == 0 && UpdateTaskMgr.IsAllSent());
    }

    static int Failure(int code) => code == ErrorCode.NONE ? ErrorCode.NO_ANSWER : code;
}
