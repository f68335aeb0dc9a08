using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Net;

public static partial class APIHelper
{
    const string SignInPath = "/auth/login_firebase";

    /// <summary>Logs in with the stored token and keeps the player row that comes back; the rest of the answer is the caller's.</summary>
    public static void LoginDevice(Answered<LoginResponse>? callback) =>
        Get("/auth/login_device",
            Keeping(callback, response => KeepPlayer(response.data?.player, response.data is { need_upload: true })),
            ("config_set_name", CONFIG_SET_NAME), ("client_version", Constants.CONFIG_VERSION));

    public static void LoginWithFirebase(LoginData loginData, Answered<FBLoginResponse>? callback) =>
        Post(SignInPath, Json.Write(loginData), callback);

    /// <summary>Signs in as a device without an account would; the stored token is neither sent nor touched.</summary>
    public static void LoginWithIdentityAlone(LoginData loginData, Answered<FBLoginResponse>? callback) =>
        APIService.SendBasePost(APIService.WithQuery(SignInPath, ("token", "")), Json.Write(loginData), callback, token: "");

    public static void LoginWithFirebaseFirst(LoginData loginData, Answered<FBLoginResponse>? callback) =>
        Post("/auth/login_firebase_first", Json.Write(loginData), callback);

    /// <summary>Leaves the account to the other game that it has, and makes this device's a guest's.</summary>
    public static void GoAlone(Answered<FBLoginResponse>? callback) => Post("/auth/go_alone", "{}", callback);

    /// <summary>The server's answer, or null when none came.</summary>
    public static async Task<FBLoginResponse?> LoginWithFirebaseAsync(LoginData loginData) =>
        (await APIService.Awaited<FBLoginResponse>(done => LoginWithFirebase(loginData, done))).response;

    /// <inheritdoc cref="LoginWithFirebaseAsync"/>
    public static async Task<FBLoginResponse?> LoginWithFirebaseFirstAsync(LoginData loginData) =>
        (await APIService.Awaited<FBLoginResponse>(done => LoginWithFirebaseFirst(loginData, done))).response;

    /// <summary>Stores the server's record of the player, unless the device's is newer, as it is while a new name waits.</summary>
    internal static void KeepPlayer(DBPlayer? player, bool isServerBehind = false)
    {
        // A player of another name would take the save away from its owner.
        if (player is null || player.uid != PlayerIdOf(GetPlayerToken())) return;

        isServerBehind |= UpdateTaskMgr.IsTaskExist(TaskConstant.TASK_UPDATE_PLAYER_DATA);
        if (!isServerBehind || DBHelper.GetPlayer() is null) OfflineLogic.TakePlayer(player);
    }

    /// <summary>
    /// A callback that stores a successful answer before the caller hears of it. An answer that cannot be stored counts as none, and
    /// so does one for a player who has signed out meanwhile.
    /// </summary>
    static Answered<T> Keeping<T>(Answered<T>? callback, Action<T> keep) where T : BaseResponse
    {
        string asker = GetPlayerToken();
        return (ok, errorCode, response) =>
        {
            bool isLost = ok && response is not null && (asker != GetPlayerToken() || !TryKeep(() => keep(response)));
            if (isLost) callback?.Invoke(false, ErrorCode.NO_ANSWER, null);
            else callback?.Invoke(ok, errorCode, response);
        };
    }

    static bool TryKeep(Action keep)
    {
        try
        {
            DBHelper.Together(keep);
            return true;
        }
        catch (Exception failure)
        {
            Log.Error("Storing an answer of the server", failure);
            return false;
        }
    }
}
