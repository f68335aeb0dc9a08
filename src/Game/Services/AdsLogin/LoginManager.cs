using System.Text;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Services;

/// <summary>What came of a sign-in. Without an error and without success, the player has changed his mind.</summary>
/// <param name="NeedReload">Other progress takes the device's place, and is loaded at the next start.</param>
public sealed record LoginFirebaseResult(bool Success, int ErrorCode = 0, bool NeedReload = false);

/// <summary>Turns an identity into the player's account on the server, and keeps the proof by which this device signs in again.</summary>
public static class LoginManager
{
    const string FileName = "login_data";
    const int Overwrite = 1, TakeOver = 2;

    /// <summary>The identity that this device is signed in with, if any.</summary>
    public static LoginData? m_LoginData { get; set; }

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
        m_LoginData = null;
        if (File.Exists(FilePath)) Log.Guard("Forgetting the sign-in", () => File.Delete(FilePath));
    }

    public static Task<LoginProvider> ShowLoginSelect() => PopupLoginSelect.getInstance().ShowAsync();

    /// <summary>The identity behind a choice of <see cref="ShowLoginSelect"/>; null when the player closed its form, or it has none.</summary>
    public static Task<LoginData?> DoLogin(LoginProvider provider) => provider switch
    {
        LoginProvider.Facebook => DoLoginFacebook(),
        LoginProvider.IOS => DoLoginIOS(),
        _ => Task.FromResult<LoginData?>(null),
    };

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
        loginData.Normalize();
        if (!await AccountExit.SendEverything()) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        var answer = await Ask(loginData);
        if (answer?.error_code != ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE) return Accept(loginData, answer);

        var choice = DBHelper.GetGameData() is { level: < 2 } ? LinkFBResult.SyncServer : await AskWhichStays(loginData, answer.data);
        if (choice == LinkFBResult.None)
        {
            APIHelper.LeaveIdentity(loginData.ftoken, null);
            return new LoginFirebaseResult(false);
        }
        loginData.update_type = choice == LinkFBResult.SyncServer ? TakeOver : Overwrite;
        return Accept(loginData, await Ask(loginData));
    }

    /// <summary>Signs in a device that has nothing to keep.</summary>
    public static async Task<LoginFirebaseResult> LoginToServerFirst(LoginData loginData)
    {
        loginData.Normalize();
        using var wait = PopupLoading.BeginWait();
        return Accept(loginData, await APIHelper.LoginWithFirebaseFirstAsync(loginData));
    }

    /// <summary>For an identity without progress: binds it to the guest as soon as he is registered. Until then he is not signed in.</summary>
    public static async Task LinkWhenRegistered(LoginData loginData)
    {
        await Later.Until(() => APIHelper.GetPlayerToken() != "" && !UpdateTaskMgr.IsWaiting(TaskConstant.TASK_CREATE_PLAYER));
        Accept(loginData, await APIHelper.LoginWithFirebaseAsync(loginData));
    }

    static async Task<FBLoginResponse?> Ask(LoginData loginData)
    {
        using var wait = PopupLoading.BeginWait();
        return await APIHelper.LoginWithFirebaseAsync(loginData);
    }

    static Task<LinkFBResult> AskWhichStays(LoginData loginData, FBLoginData? theirs) => PopupLinkFB.getInstance().ShowAsync(new LinkFBInfo
    {
        slevel = theirs?.slevel ?? 0,
        sexp = theirs?.sexp ?? 0,
        sruby = theirs?.sruby ?? 0,
        url_avatar = loginData.avatar_url,
    });

    static LoginFirebaseResult Accept(LoginData loginData, FBLoginResponse? answer)
    {
        if (answer is null) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);
        if (answer is not { success: 1, data: { token.Length: > 0 } account }) return new LoginFirebaseResult(false, answer.error_code);

        bool isOwn = APIHelper.PlayerIdOf(account.token) == DBHelper.GetPlayerId();
        if (isOwn) KeepOwn(loginData, account);
        else TakeTheirs(account.token);
        SaveLoginData(loginData);
        return new LoginFirebaseResult(true, NeedReload: !isOwn);
    }

    static void KeepOwn(LoginData loginData, FBLoginData account)
    {
        APIHelper.SetPlayerToken(account.token);
        if (account.player is not null) DBHelper.SavePlayer(account.player);
        UpdateTaskMgr.SetCreatePlayerFalse();
        if (loginData.update_type == Overwrite) TaskCreator.AddTasksForEverything();
    }

    // In this order, a crash in between cannot send the old player's changes under the new token.
    static void TakeTheirs(string token)
    {
        DBHelper.PersitGameData();
        var database = DBService.getInstance();
        if (database.FindPlayerId() is not null && !database.KeepCopy("signed-in")) throw new IOException("No copy of the save could be kept");

        DBHelper.ClearAllPlayerData();
        APIHelper.SetPlayerToken(token);
    }

    [OnReset]
    static void Reset() => m_LoginData = null;
}
