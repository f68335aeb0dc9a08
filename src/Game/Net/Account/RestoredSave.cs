using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>Decides between a save that came back from its backup and the server's copy: the later wins, the other is kept aside.</summary>
static class RestoredSave
{
    /// <summary>While this holds nothing is sent, since it might replace later progress.</summary>
    public static bool AwaitsComparison => APIHelper.IsLoggedIn() && Store.IsRestored;

    /// <summary>No backup had the state, so there is nothing to play on with until the server answers.</summary>
    public static bool LacksState => AwaitsComparison && DBHelper.State.revision == 0;

    static DBService Store => DBService.getInstance();

    /// <summary>Either queues all that the device has, or asks for a download. Answers why it could do neither.</summary>
    public static async Task<int> Compare()
    {
        var (ok, code, response) = await APIService.Awaited<LoadAllGearsResponse>(APIHelper.FetchPlayerData);
        if (!ok || response?.data is not { } server) return code == ErrorCode.NONE ? ErrorCode.NO_ANSWER : code;

        if (server.game_data is { } copy && IsLater(copy, DBHelper.CurrentGameData))
        {
            Log.Warning("The server's copy takes the place of the restored save");
            GamePlayerPrefs.SetReloadPlayerData(1);
            return ErrorCode.NONE;
        }

        Log.Warning("The restored save is ahead of the server's copy");
        Store.KeepAside("server-copy", server);
        TaskCreator.AddTasksForEverything();
        Store.ClearRestored();
        return ErrorCode.NONE;
    }

    static bool IsLater(DBGameData server, DBGameData device)
    {
        if (device.data.revision == 0) return true;

        // A server need not keep the revision.
        int lead = server.data.revision > 0
            ? server.data.revision.CompareTo(device.data.revision)
            : (server.level, server.exp).CompareTo((device.level, device.exp));

        // Of two equal ones the server's is whole, while the device's may have lost items.
        return lead > 0 || (lead == 0 && UpdateTaskMgr.IsAllSent());
    }
}
