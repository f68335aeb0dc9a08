using System.Text;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Services;

/// <summary>What came of a sign-in. Without an error and without success, the player has changed his mind.</summary>
/// <param name="NeedReload">Other progress takes the device's place, and is loaded at the next start.</param>
public sealed record LoginFirebaseResult(bool Success, int ErrorCode = 0, bool NeedReload = false);

/// <summary>What came of proving an identity. Without a user and without an error the player has changed his mind.</summary>
public sealed record SdkLoginResult(IdentityData? firebaseUser = null, int ErrorCode = ErrorCode.NONE)
{
    public bool isFaulted => ErrorCode != Net.ErrorCode.NONE;
    public bool isCanceled => !isFaulted && firebaseUser is null;
}

/// <summary>Turns an identity into the player's account on the server, and keeps the proof by which this device signs in again.</summary>
public static class LoginManager
{
    const string FileName = "login_data";
    const int Overwrite = 1, TakeOver = 2;
    const float SecondsToNextTry = 20;

    /// <summary>The identity that this device is signed in with, if any.</summary>
    public static LoginData? m_LoginData { get; set; }

    static bool IsRegistered => APIHelper.IsLoggedIn() && !UpdateTaskMgr.IsTaskExist(TaskConstant.TASK_CREATE_PLAYER);

    /// <summary>Whoever is still in his first battle has nothing that he would keep. Any battle's end brings experience.</summary>
    static bool HasHardlyPlayed => DBHelper.GetGameData() is { level: < 2, exp: 0, data.play_story_mode_count: < 2 };

    static string FilePath => Path.Combine(Folders.Data, FileName);

    /// <summary>Keeps an accepted sign-in. The file holds a credential, so only its owner can read it.</summary>
    public static void SaveLoginData(LoginData loginData)
    {
        m_LoginData = loginData;
        Log.Guard("Keeping the sign-in", () => Files.Replace(FilePath, Encoding.UTF8.GetBytes(Json.Write(loginData))));
    }

    /// <summary>The sign-in of this device, also after a restart; null when there is none, or none that can be read.</summary>
    public static LoginData? GetLoginData()
    {
        Log.Guard("Reading the sign-in", () =>
        {
            if (File.Exists(FilePath) && Json.Read<LoginData>(File.ReadAllText(FilePath)) is { ftoken.Length: > 0 } kept) m_LoginData = kept;
        });
        return m_LoginData;
    }

    /// <summary>Ends the sign-in on this device; the server takes its proof back when it can be reached.</summary>
    public static void ForgetLoginData()
    {
        if (GetLoginData() is { } known) APIHelper.LeaveIdentity(known.ftoken, null);
        DropLoginData();
    }

    static void DropLoginData()
    {
        m_LoginData = null;
        if (File.Exists(FilePath)) Log.Guard("Forgetting the sign-in", () => File.Delete(FilePath));
    }

    public static Task<LoginProvider> ShowLoginSelect() => PopupLoginSelect.getInstance().ShowAsync();

    /// <summary>The identity behind a choice of <see cref="ShowLoginSelect"/>; null when the player closed its form, or was told why.</summary>
    public static async Task<LoginData?> DoLogin(LoginProvider provider)
    {
        if (provider == LoginProvider.Facebook) return await DoLoginFacebook();
        if (provider == LoginProvider.IOS) return await DoLoginIOS();

        // No account of the device's own can be proven here.
        if (provider != LoginProvider.None) ErrorMgr.ShowErrorCode(ErrorCode.FB_TOKEN_INVALID);
        return null;
    }

    /// <summary>Shows one secret to the server.</summary>
    /// <param name="credential">The request that carries it.</param>
    public static async Task<SdkLoginResult> DoLoginTask(Action<Answered<IdentityResponse>> credential)
    {
        var (ok, errorCode, answer) = await APIService.Awaited(credential);
        if (ok && answer?.data is { ftoken.Length: > 0 } user) return new SdkLoginResult(user);
        return new SdkLoginResult(null, ErrorMgr.FailureOf(errorCode));
    }

    /// <summary>The sign-in's record for an identity that was proven elsewhere.</summary>
    public static async Task<LoginData?> HandleSignInWithUser(Task<SdkLoginResult> task) =>
        (await task).firebaseUser?.ToLoginData(LoginProvider.None);

    /// <summary>By name and password.</summary>
    public static async Task<LoginData?> DoLoginFacebook()
    {
        var answer = await MyFacebookUtil.getInstance().DoLoginFB();
        return answer.success ? answer.Identity?.ToLoginData(LoginProvider.Facebook) : null;
    }

    /// <summary>By name and recovery code.</summary>
    /// <param name="callBack">Also hears the answer.</param>
    public static async Task<LoginData?> DoLoginIOS(Action<LoginData?>? callBack = null)
    {
        var identity = await MyAppleUtil.getInstance().DoLogin();
        var loginData = identity?.ToLoginData(LoginProvider.IOS);
        callBack?.Invoke(loginData);
        return loginData;
    }

    /// <summary>Signs in a device that has a player. Where the account has progress already, the player decides which one stays.</summary>
    public static async Task<LoginFirebaseResult> LoginToServer(LoginData loginData)
    {
        string asker = DBHelper.GetPlayerId();
        loginData.Normalize();
        if (!await AccountExit.SendEverything()) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        var answer = await Ask(loginData);
        if (answer?.error_code != ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE) return Accept(asker, loginData, answer);

        var choice = HasHardlyPlayed ? LinkFBResult.SyncServer : await AskWhichStays(answer.data);
        if (choice == LinkFBResult.None)
        {
            APIHelper.LeaveIdentity(loginData.ftoken, null);
            return new LoginFirebaseResult(false);
        }
        if (choice == LinkFBResult.OverrideServer && !await KeepTheirs(loginData)) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        loginData.update_type = choice == LinkFBResult.SyncServer ? TakeOver : Overwrite;
        return Accept(asker, loginData, await Ask(loginData));
    }

    /// <summary>
    /// For a device whose game has lost its place in the account to one from elsewhere, which the proof opens now. Here may be the last copy
    /// of what was played for weeks, so that the player decides anew which one stays.
    /// </summary>
    /// <returns>Whether this device's game goes on, in the account or without it. No success and no error: it makes room.</returns>
    public static async Task<LoginFirebaseResult> ClaimBack(LoginData loginData)
    {
        if (HasHardlyPlayed) return new LoginFirebaseResult(false);
        if (await FetchTheirs(loginData) is not { game_data: { } game } theirs) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        var question = LinkFBInfo.Of(theirs, game, Texts.Of("Settings/other_game_desc"));
        question.canKeepBoth = true;
        var choice = await PopupLinkFB.getInstance().ShowAsync(question);
        if (choice == LinkFBResult.SyncServer) return new LoginFirebaseResult(false);
        if (choice == LinkFBResult.KeepBoth) return await GoAlone(loginData);
        if (choice == LinkFBResult.None || !KeepAside(theirs)) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        loginData.update_type = Overwrite;
        var answer = await Ask(loginData);

        // What the server still has of this game may be the later copy, and is compared first.
        loginData.update_type = 0;
        var result = Accept(DBHelper.GetPlayerId(), loginData, answer);
        return result.Success ? result : new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);
    }

    static async Task<LoginFirebaseResult> GoAlone(LoginData loginData)
    {
        string name = DBHelper.GetPlayer()?.username ?? "";
        using var wait = PopupLoading.BeginWait();
        var (ok, _, answer) = await APIService.Awaited<FBLoginResponse>(done => APIHelper.GoAlone(loginData.ftoken, done));
        if (!ok || answer?.data?.player is not { } guest || guest.uid != DBHelper.GetPlayerId()) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        DropLoginData();
        DBHelper.SavePlayer(guest);
        DBHelper.State.login_provider = "";

        // The clan has stayed with the account, as he was told.
        DBHelper.State.clan_data.is_joined_clan = 0;
        DBHelper.SaveGameData();
        TaskCreator.AddTaskUpdateGameData();
        OfflineLogic.MissName(name);
        return new LoginFirebaseResult(true);
    }

    /// <summary>Whether the account of this device still has its game, and not another one from elsewhere.</summary>
    public static async Task<bool> HasOwnGame() =>
        GetLoginData() is { } identity && (await FetchTheirs(identity))?.player?.uid == DBHelper.GetPlayerId();

    /// <summary>Signs in a device that has nothing to keep.</summary>
    public static async Task<LoginFirebaseResult> LoginToServerFirst(LoginData loginData)
    {
        string asker = DBHelper.GetPlayerId();
        loginData.Normalize();
        using var wait = PopupLoading.BeginWait();
        return Accept(asker, loginData, await APIHelper.LoginWithFirebaseFirstAsync(loginData));
    }

    /// <summary>For an identity without progress: binds it to the guest as soon as he is registered. Until then he is not signed in.</summary>
    public static async Task LinkWhenRegistered(LoginData loginData)
    {
        string guest = DBHelper.GetPlayerId();
        NameTheNameless(loginData);
        FBLoginResponse? answer = null;
        while (answer is null)
        {
            await Later.Until(() => DBHelper.GetPlayerId() != guest || IsRegistered);
            if (DBHelper.GetPlayerId() != guest) return;

            answer = await APIHelper.LoginWithFirebaseAsync(loginData);
            if (answer is null) await Later.RealSeconds(SecondsToNextTry);
        }
        if (!Accept(guest, loginData, answer).Success) ErrorMgr.ShowErrorToast(answer);
    }

    // He is about to be registered, and others will know him by this name: never by the one that opens his account.
    static void NameTheNameless(LoginData loginData)
    {
        if (DBHelper.GetPlayer() is not { username: "" } player) return;

        player.username = RandomName.GetName();
        loginData.Normalize();
        if (loginData.username == "") loginData.username = player.username;
        DBHelper.SavePlayer(player);
    }

    /// <summary>Keeps a copy of the account's progress, which this device's is about to replace.</summary>
    static async Task<bool> KeepTheirs(LoginData loginData) => await FetchTheirs(loginData) is { } theirs && KeepAside(theirs);

    static bool KeepAside(GearsData theirs) =>
        DatabaseFile.Attempt("Keeping the account's progress", () => DBService.getInstance().KeepAside("replaced-account", theirs));

    static async Task<GearsData?> FetchTheirs(LoginData loginData)
    {
        using var wait = PopupLoading.BeginWait();
        var (ok, _, answer) = await APIService.Awaited<LoadAllGearsResponse>(done => APIHelper.FetchIdentityProgress(loginData.ftoken, done));
        return ok ? answer?.data : null;
    }

    static async Task<FBLoginResponse?> Ask(LoginData loginData)
    {
        using var wait = PopupLoading.BeginWait();
        return await APIHelper.LoginWithFirebaseAsync(loginData);
    }

    static Task<LinkFBResult> AskWhichStays(FBLoginData? theirs) => PopupLinkFB.getInstance().ShowAsync(new LinkFBInfo
    {
        slevel = theirs?.slevel ?? 0,
        sruby = theirs?.sruby ?? 0,
        gold = theirs?.sgold,
        played_at = theirs?.splayed_at ?? 0,
        clans = theirs?.clans ?? 0,
        url_avatar = theirs?.savatar ?? "",
        name = theirs?.sname ?? "",
        reason = Texts.Of("Settings/link_conflict_desc"),
    });

    /// <param name="asker">Who was playing when the server was asked. An answer for a player who has left since is dropped.</param>
    static LoginFirebaseResult Accept(string asker, LoginData loginData, FBLoginResponse? answer)
    {
        if (answer is null) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);
        if (asker != DBHelper.GetPlayerId()) return new LoginFirebaseResult(false);
        if (answer is not { success: 1, data: { token.Length: > 0 } account }) return new LoginFirebaseResult(false, answer.error_code);

        bool isOwn = APIHelper.PlayerIdOf(account.token) == DBHelper.GetPlayerId();
        if (!isOwn && !DatabaseFile.Attempt("Keeping a copy of this progress", () => DBHelper.KeepCopy("signed-in")))
            return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        // First, so that whichever progress the next start finds, this device can prove who it belongs to.
        SaveLoginData(loginData);
        if (isOwn) KeepOwn(loginData, account);
        else TakeTheirs(account.token);
        return new LoginFirebaseResult(true, NeedReload: !isOwn);
    }

    static void KeepOwn(LoginData loginData, FBLoginData account)
    {
        APIHelper.SetPlayerToken(account.token);
        if (account.player is not null) DBHelper.SavePlayer(account.player);
        UpdateTaskMgr.SetCreatePlayerFalse();
        DBHelper.State.login_provider = loginData.GetLoginProviderName();
        DBHelper.SaveGameData();
        if (loginData.update_type == Overwrite) TaskCreator.AddTasksForEverything();
    }

    // In this order, a crash in between cannot send the old player's changes under the new token.
    static void TakeTheirs(string token)
    {
        DBHelper.ClearAllPlayerData();
        APIHelper.SetPlayerToken(token);
    }

    [OnReset]
    static void Reset() => m_LoginData = null;
}
