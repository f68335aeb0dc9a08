using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>
/// Finds out whether this device's save or the server's copy is the later one. That one wins, and the other is kept aside; where each has
/// what the other lacks, the player chooses. Until that is known nothing is sent, since it might replace later progress.
/// </summary>
static class SaveComparison
{
    /// <summary>The player whose login has been answered since the last start.</summary>
    static string s_KnownFor = "";

    static bool s_IsToldToLoad, s_IsRefused, s_HasTheirPlay;

    /// <summary>The server's copy, if it is the later one.</summary>
    static GearsData? s_Later;

    /// <summary>While this holds nothing is sent.</summary>
    public static bool IsDue => APIHelper.GetPlayerToken() is { Length: > 0 } token
        && (Store.IsRestored || s_KnownFor != APIHelper.PlayerIdOf(token));

    /// <summary>The server's copy is the later one, and has all that was played here. The next start loads it.</summary>
    public static bool IsBehind => s_Later is not null && !HasPlayedOn;

    /// <summary>The server's copy, while the player has yet to choose between it and this device's save.</summary>
    public static GearsData? Rival => s_HasTheirPlay && HasPlayedOn ? s_Later : null;

    /// <summary>Only the player or the next start can find out more.</summary>
    public static bool IsOver => s_IsRefused || (s_Later is not null && (s_HasTheirPlay || !HasPlayedOn));

    /// <summary>No backup had the state, so there is nothing to play on with until the server answers.</summary>
    public static bool LacksState => Store.IsRestored && DBHelper.State.revision == 0;

    /// <inheritdoc cref="DeviceLoginData.plays_on"/>
    public static bool PlaysOn { get; private set; }

    /// <summary>Whether the player has earned or spent here what the server has never confirmed.</summary>
    public static bool HasUnsentPlay => UpdateTaskMgr.HasUnsentItems(new GearsData())
        || DBHelper.GetGameData() is { } device && device.GetPurse() != device.data.server_purse;

    static DBService Store => DBService.getInstance();

    /// <summary>Whether the device has what the server's later copy lacks, and more than comes of a start by itself.</summary>
    static bool HasPlayedOn => s_Later is { } theirs && DBHelper.GetGameData() is { data.revision: > 0 } device
        && !IsGrownFrom(device, theirs)
        && (UpdateTaskMgr.HasUnsentItems(theirs) || (UpdateTaskMgr.IsTaskExist(TaskConstant.TASK_UPDATE_GAME_DATA) && !KnowsPurse(theirs, device)));

    /// <summary>Forgets what is known, for a start.</summary>
    [OnReset]
    public static void Begin()
    {
        s_KnownFor = "";
        s_IsToldToLoad = s_IsRefused = s_HasTheirPlay = PlaysOn = false;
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

        s_Later = server.game_data is { } copy && IsLater(copy, DBHelper.CurrentGameData) ? server : null;
        s_HasTheirPlay = s_Later is not null && HasPlayedThere(server, DBHelper.CurrentGameData);

        // Another device was only looked at meanwhile, which is no reason to choose, nor to begin anew.
        bool canGoOn = isPlaying && !s_IsToldToLoad && !LacksState;
        if (!s_HasTheirPlay && (canGoOn || HasPlayedOn)) s_Later = null;
        Log.Warning(s_Later is null ? "This save is ahead of the server's copy"
            : IsBehind ? "The server's copy is later than this save"
            : "This save and the server's copy have gone apart");
        if (s_Later is null) KeepOwn(server, isAllKnown: HasGoneBack(server.game_data));
        return ErrorCode.NONE;
    }

    /// <summary>The player has chosen this device's save.</summary>
    public static void RefuseRival()
    {
        if (Rival is { } server) KeepOwn(server, isAllKnown: true);
    }

    /// <summary>Notes whether all that waits of this state goes to the server at once.</summary>
    public static void NoteSending(bool isWhole)
    {
        Preferences.SetString(GamePlayerPrefs.PREF_SENT_WHOLE, isWhole ? $"{DBHelper.State.revision}" : "");
        Preferences.FlushSoon();
    }

    /// <summary>Both, for a server that was away at the start.</summary>
    public static async Task<int> MakeUp()
    {
        int code = await LogIn();
        if (code == ErrorCode.NONE && Store.IsRestored && DBHelper.GetGameData() is not null) code = await Compare(isPlaying: true);
        s_IsRefused = code is not (ErrorCode.NONE or ErrorCode.NO_ANSWER or ErrorCode.SERVER_ERROR);
        return code;
    }

    /// <summary>
    /// Whether the server's copy has grown out of this very state, though the answer to its upload was lost. What waits here is then older than
    /// what another device has made of it.
    /// </summary>
    static bool IsGrownFrom(DBGameData device, GearsData server) =>
        GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_SENT_WHOLE) == $"{device.data.revision}"
        && server.game_data?.data.origins.Contains(device.data.revision) == true;

    /// <summary>Whether the server's copy has the balances of this save, or has grown out of a state that had them.</summary>
    static bool KnowsPurse(GearsData server, DBGameData device)
    {
        string purse = device.GetPurse();
        return purse == device.data.server_purse || purse == server.game_data?.GetPurse()
            || (purse == device.data.sent_purse && server.game_data?.data.origins.Contains(SentBy(device)[^1]) == true);
    }

    /// <summary>Whether the server's copy has more than comes of a start elsewhere by itself, since it and this save were one.</summary>
    static bool HasPlayedThere(GearsData server, DBGameData device) =>
        server.game_data is { } copy && (copy.data.deeds, copy.GetPurse()) != (device.data.server_deeds, device.data.server_purse)
        || UpdateTaskMgr.HasForeignItems(server);

    static void Judge(DeviceLoginData server)
    {
        if (DBHelper.GetPlayer() is null || DBHelper.GetGameData() is not { } device) return;

        s_IsToldToLoad = server.need_reload;
        if (server.need_upload) SendEverything();

        // Another device has gone on, or the server has gone back.
        else if (server.need_reload || (server.game_data is { data.revision: > 0 and var theirs } && !SentBy(device).Contains(theirs)))
            Store.MarkOlder();
    }

    /// <param name="isAllKnown">Whether what only the server has was used up or refused here, and is to go.</param>
    static void KeepOwn(GearsData server, bool isAllKnown)
    {
        Store.KeepAside("server-copy", server);
        DBHelper.Together(() =>
        {
            // Else the player's other devices would take this save for an older one, and undo it.
            if (server.game_data is { } copy) DBHelper.ConfirmState(copy.data.revision, copy.GetPurse(), copy.data.deeds);
            if (isAllKnown) DeleteOthers(server);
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

    /// <summary>
    /// Whether the server's copy is a state that this save has never had: played on another device, or here before the save went back.
    /// </summary>
    static bool HasNews(DBGameData server, DBGameData device) =>
        server.data.revision > SentBy(device)[0] && !SentBy(device).Contains(server.data.revision);

    /// <summary>Whether the server once had a later state from here than it has now, as after its file came back from a copy.</summary>
    static bool HasGoneBack(DBGameData? server) =>
        server is { data.revision: > 0 and var theirs } && theirs < SentBy(DBHelper.CurrentGameData)[0];

    /// <summary>The states that the server can have from here, the confirmed one first. A save from before they were noted counts as sent.</summary>
    static List<long> SentBy(DBGameData device) => device.data.server_revisions is [_, ..] sent ? sent : [device.data.revision];

    static bool IsLater(DBGameData server, DBGameData device)
    {
        if (device.data.revision == 0 || s_IsToldToLoad || HasNews(server, device)) return true;

        // A server need not keep the revision.
        int lead = server.data.revision > 0
            ? server.data.revision.CompareTo(device.data.revision)
            : (server.level, server.exp).CompareTo((device.level, device.exp));

        // Of two equal ones the server's is whole, while the device's may have lost items.
        return lead > 0 || (lead == 0 && UpdateTaskMgr.IsAllSent());
    }
}
