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
public static partial class LoginManager
{
    const int Overwrite = 1, TakeOver = 2;
    const float SecondsToNextTry = 20;

    static bool IsRegistered => APIHelper.IsLoggedIn() && !UpdateTaskMgr.IsTaskExist(TaskConstant.TASK_CREATE_PLAYER);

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

    static async Task<FBLoginResponse?> Ask(LoginData loginData)
    {
        using var wait = PopupLoading.BeginWait();
        return await APIHelper.LoginWithFirebaseAsync(loginData);
    }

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
        if (account.player is not null) OfflineLogic.TakePlayer(account.player);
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
