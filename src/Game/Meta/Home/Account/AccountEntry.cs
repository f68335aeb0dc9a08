using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The whole way into an account, from whichever screen the player asks for it.</summary>
public static class AccountEntry
{
    static bool s_IsUnderWay;

    /// <summary>Whether this device's player belongs to an account.</summary>
    public static bool IsSignedIn => DBHelper.GetPlayer() is { auth_id.Length: > 0 };

    /// <summary>The name that the player signs in with; empty for a guest.</summary>
    public static string Name => !IsSignedIn ? "" : LoginManager.GetLoginData()?.username ?? DBHelper.GetPlayer()?.username ?? "";

    /// <summary>Lets the player choose a way, prove himself and, if need be, decide whose progress stays.</summary>
    /// <param name="beforeReload">Runs before the game starts again with other progress.</param>
    /// <returns>Whether he is signed in.</returns>
    public static async Task<bool> SignIn(Action? beforeReload = null)
    {
        if (s_IsUnderWay) return false;

        s_IsUnderWay = true;
        GamePlayerPrefs.SetInt(GamePlayerPrefs.PREF_LOGGING_FB, 1);
        try
        {
            return await Enter(beforeReload);
        }
        finally
        {
            s_IsUnderWay = false;
            GamePlayerPrefs.SetInt(GamePlayerPrefs.PREF_LOGGING_FB, 0);
        }
    }

    /// <summary>Starts the game again, which then loads the account's progress.</summary>
    public static void GoToFlashScreen()
    {
        // With the plain load no frame is left to this scene, which would ask for a player who is gone.
        SceneConfig.LoadScene(SceneConfig.SCENE_SPLASH);
        UIHeader.ForceHide();
        GamePlayerPrefs.SetReloadPlayerData(1);
        GamePlayerPrefs.SaveCurHeroID("");
    }

    static async Task<bool> Enter(Action? beforeReload)
    {
        var provider = await LoginManager.ShowLoginSelect();
        if (provider == LoginProvider.None || await LoginManager.DoLogin(provider) is not { } identity) return false;

        return await SignInAs(identity, beforeReload);
    }

    /// <summary>The second half of the way, for an identity that is proven already.</summary>
    public static async Task<bool> SignInAs(LoginData identity, Action? beforeReload = null)
    {
        var answer = await LoginManager.LoginToServer(identity);
        if (answer.ErrorCode == ErrorCode.NO_PLAYER)
        {
            // The server has lost this player, so he is registered once more.
            TaskCreator.AddTasksForEverything();
            LoginManager.LinkWhenRegistered(identity).Forget("Binding an identity to a lost player");
            return false;
        }
        if (!answer.Success)
        {
            if (answer.ErrorCode != ErrorCode.NONE) ErrorMgr.ShowErrorCode(answer.ErrorCode);
            return false;
        }

        UIHeader.instance?.UpdateUI();
        if (!answer.NeedReload) return true;

        beforeReload?.Invoke();
        GoToFlashScreen();
        return true;
    }

    [OnReset]
    static void Reset() => s_IsUnderWay = false;
}
