using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using static Gildrun.Core.GamePlayerPrefs;

namespace Gildrun.Startup;

/// <summary>Decides who plays: the token's account, the guest on this device, or a new one. Only a clear refusal costs data.</summary>
sealed class PlayerLogin(Action? nextPhase)
{
    const int TakeServersProgress = 2;

    bool m_SignedInAgain;

    static bool HasLocalPlayer => DBHelper.GetPlayer() is not null && DBHelper.GetGameData() is not null;

    static bool CanPlayOn => HasLocalPlayer && !SaveComparison.LacksState;

    static bool NeedsDownload => IsShouldReloadPlayerData() || SaveComparison.IsBehind || DBHelper.GetGameData() is null;

    /// <summary>The preferences hold the token and say whose save is read; losing them must lose neither account nor save.</summary>
    public static void RecoverPlayerId()
    {
        string? owner = DBService.getInstance().FindPlayerId();
        if (APIHelper.GetPlayerToken() is { Length: > 0 } token)
        {
            // A server may adopt a token whose id is damaged, as a new and empty player.
            bool isOdd = owner is not null && owner != APIHelper.PlayerIdOf(token);
            if (isOdd && SpareOf(owner) is { } sound) APIHelper.SetPlayerToken(sound);
            else SetString(PREF_GAME_PLAYER_ID, APIHelper.PlayerIdOf(token));
            return;
        }
        if (owner is not null && DBHelper.GetPlayer() is null) SetString(PREF_GAME_PLAYER_ID, owner);
        if (SpareOf(owner) is not { } spare) return;

        // Blank preferences ask for a download, which would put the server's older copy over the save.
        if (HasLocalPlayer) SetReloadPlayerData(0);
        APIHelper.SetPlayerToken(spare);
    }

    public async Task Run()
    {
        UpdateTaskMgr.getInstance().pauseTask = true;
        SaveComparison.Begin();
        await CheckLogin();
        UpdateTaskMgr.getInstance().pauseTask = false;
    }

    /// <summary>The spare token, unless it is another player's than the save's.</summary>
    static string? SpareOf(string? owner) =>
        SpareToken.Read() is { Length: > 0 } spare && (owner is null || owner == APIHelper.PlayerIdOf(spare)) ? spare : null;

    async Task CheckLogin()
    {
        DBHelper.LoadPlayerTables();
        RecoverPlayerId();
        if (!APIHelper.IsLoggedIn())
        {
            if (HasLocalPlayer && !UpdateTaskMgr.IsTaskExist(TaskConstant.TASK_CREATE_PLAYER)) TaskCreator.AddTasksForEverything();
            await RunOfflineMission();
            return;
        }
        nextPhase?.Invoke();
        if (DBService.getInstance().FindPlayerId() != DBHelper.GetPlayerId()) DBHelper.KeepCopy("another-player");
        while (await SaveComparison.LogIn() is var code and not ErrorCode.NONE)
        {
            if (!await Overcome(code)) return;
        }
        Log.Guard("Reporting the player", () => QLGameLog.SetFirebaseUserProperty());
        nextPhase?.Invoke();
        while (DBService.getInstance().IsRestored && !NeedsDownload && await SaveComparison.Compare() is var code and not ErrorCode.NONE)
        {
            if (!await AskRetryLogin(code)) return;
        }
        if (NeedsDownload) await LoadPlayerData();
    }

    async Task LoadPlayerData()
    {
        var database = DBService.getInstance();
        if (database.IsRestored)
        {
            DBHelper.KeepCopy(m_SignedInAgain ? "signed-in-elsewhere" : "restored");
            UpdateTaskMgr.CallOffAll();
        }
        else if (!UpdateTaskMgr.IsAllSent()) DBHelper.KeepCopy("unsent-changes");

        // Should the game end meanwhile, the next start goes on with it.
        SetReloadPlayerData(1);
        string lostName = DBHelper.GetGameData()?.data.refused_name ?? "";
        while (await Download() is var code and not ErrorCode.NONE)
        {
            if (await AskRetryLogin(code)) continue;

            SaveComparison.PutOff();
            return;
        }
        // What came down is from a device that kept the name.
        OfflineLogic.LoseName(lostName);
        SaveComparison.Settle();
    }

    static async Task<int> Download()
    {
        var (ok, code, _) = await APIService.Awaited<LoadAllGearsResponse>(APIHelper.LoadPlayerData);
        return ok && DBHelper.GetGameData() is not null ? ErrorCode.NONE : ErrorMgr.FailureOf(code);
    }

    // The proof of a stored identity is refused once the account has been deleted elsewhere.
    static bool IsRefusal(int code) => ErrorMgr.ShouldLogout(code) || code is ErrorCode.NO_PLAYER or ErrorCode.FB_TOKEN_INVALID;

    /// <summary>Another game has taken the account, and this device's goes on without it.</summary>
    static bool HasLostPlace(int code) => code == ErrorCode.OTHER_GAME_HAS_ACCOUNT && HasLocalPlayer;

    /// <summary>Deals with a failed login, and answers whether to log in once more.</summary>
    async Task<bool> Overcome(int code)
    {
        if (IsRefusal(code) && SpareOf(DBService.getInstance().FindPlayerId()) is { } spare && spare != APIHelper.GetPlayerToken())
        {
            Log.Warning("The token was refused; trying its spare");
            APIHelper.SetPlayerToken(spare);
            return true;
        }
        // The account has been opened elsewhere, or the server has lost the token.
        if (IsRefusal(code) && !HasLostPlace(code) && !m_SignedInAgain && LoginManager.GetLoginData() is { } identity)
        {
            code = await SignInAgain(identity);
            m_SignedInAgain = code == ErrorCode.NONE;
            if (m_SignedInAgain) return true;
            if (IsRefusal(code)) MyFacebookUtil.SaveFBUserInfo(new FBUserInfo());
        }
        if (HasLostPlace(code) || (IsRefusal(code) && SaveComparison.PlaysOn && HasLocalPlayer))
        {
            if (await LoginManager.GoAlone())
            {
                await Questions.Tell("notice", Texts.Of("Common/account_gone"));
                return true;
            }
            code = ErrorCode.SERVER_ERROR;
        }
        if (!IsRefusal(code)) return await AskRetryLogin(code);

        await Questions.Tell("notice", Texts.Of("Common/account_refused"));
        await RunOfflineMission(asNewGuest: true);
        return false;
    }

    /// <summary>The identity brings a new token. The save is then compared with the server's copy.</summary>
    static async Task<int> SignInAgain(LoginData identity)
    {
        identity.update_type = TakeServersProgress;
        identity.Normalize();

        var (ok, code, response) = await APIService.Awaited<FBLoginResponse>(done => APIHelper.LoginWithIdentityAlone(identity, done));
        if (!ok || response?.data?.token is not { Length: > 0 } token) return ErrorMgr.FailureOf(code);

        if (HasLocalPlayer && APIHelper.PlayerIdOf(token) != DBHelper.GetPlayerId()) return ErrorCode.OTHER_GAME_HAS_ACCOUNT;

        // In this order, a crash in between cannot send the old player's changes under the new token.
        if (HasLocalPlayer)
        {
            DBService.getInstance().MarkOlder();
            if (!HasChosenServersGame()) SetReloadPlayerData(0);
        }
        else
        {
            DBHelper.KeepCopy("signed-in-elsewhere");
            DBHelper.ClearAllPlayerData();
        }
        APIHelper.SetPlayerToken(token);
        return ErrorCode.NONE;
    }

    static async Task<bool> AskRetryLogin(int code)
    {
        const string Title = "connect_server_fail";
        string message = ErrorMgr.getErrorCodeString(code);
        if (CanPlayOn)
        {
            int need = NeedOfServer("config");
            if (need == InternetHelper.NeverAsk) return false;

            QLGameLog.LogEvent(QLGameLogCode.show_ask_internet);
            if (need == InternetHelper.MayPlayAnyway) return await Questions.OfferRetry(Title, message);
        }
        await Questions.Insist(Title, message);
        return true;
    }

    static Task RunOfflineMission(bool asNewGuest = false)
    {
        if (asNewGuest || !HasLocalPlayer)
        {
            DBHelper.KeepCopy(asNewGuest ? "login-refused" : "incomplete-player");
            if (asNewGuest || DBService.getInstance().FindPlayerId() is null) OfflineMgr.InitData();
            else OfflineMgr.CompleteGuest();
        }
        var allowed = new Answer<bool>();
        var internet = new InternetHelper();
        internet.Init(NeedOfServer("open"), () => allowed.Give(true));
        internet.CheckInternet();
        return allowed.Task;
    }

    /// <summary>How firmly the remote values ask for the server at a step, in the terms of <see cref="InternetHelper"/>.</summary>
    static int NeedOfServer(string step)
    {
        string rule = MyFirebase.GetRemoteConfigString(MyFirebase.REQUIRE_ONLINE);
        return rule.Contains($"{step}0") ? InternetHelper.MayPlayAnyway
            : rule.Contains($"{step}1") ? InternetHelper.Insist
            : InternetHelper.NeverAsk;
    }
}
