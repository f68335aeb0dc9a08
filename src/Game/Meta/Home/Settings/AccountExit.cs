using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The two ways to leave an account; both end on the splash, with nothing of the account left on the device.</summary>
public static class AccountExit
{
    static bool s_HasKeptAll;

    /// <summary>Whether whoever has signed out since this was last asked finds all of his game in his account.</summary>
    public static bool TakeKeptAll()
    {
        bool hasKeptAll = s_HasKeptAll;
        s_HasKeptAll = false;
        return hasKeptAll;
    }

    /// <summary>Sends what the server has not heard of yet, and asks before any of it is lost, as a guest's progress would be.</summary>
    /// <param name="then">Called once the player is forgotten.</param>
    public static async Task SignOut(Action? then = null)
    {
        bool isSent = await SendEverything();

        // After another device has taken over nothing more is taken from here, but there may be nothing more.
        bool isKept = AccountEntry.IsSignedIn
            && (isSent || (UpdateTaskMgr.getInstance().IsSentAway && !SaveComparison.HasUnsentPlay && await LoginManager.HasOwnGame()));
        string loss = AccountEntry.IsSignedIn ? "Settings/logout_unsaved" : "Settings/logout_unsent";
        if (!isKept && !await PopupGiveUp.AskAsync(Texts.Of(loss), Texts.Of("Settings/logout"))) return;

        DoSignOut();
        s_HasKeptAll = isKept;
        then?.Invoke();
    }

    /// <summary>Nothing is deleted here unless the server has deleted its copy, or never had one.</summary>
    public static void DoClearData()
    {
        if (!APIHelper.IsLoggedIn())
        {
            DoSignOut();
            return;
        }
        var wait = PopupLoading.BeginWait();
        APIHelper.ClearPlayerData((ok, errorCode) =>
        {
            wait.Dispose();
            if (ok) DoSignOut();
            else ErrorMgr.ShowErrorCode(errorCode);
        });
    }

    /// <summary>Once the server takes nothing more from here: the next start signs in again, and loads what was played elsewhere.</summary>
    public static bool TellOfOtherDevice()
    {
        var outbox = UpdateTaskMgr.getInstance();
        if (!outbox.IsSentAway) return false;
        if (AccountReturn.IsUnderWay) return true;

        PopupMessage.Show(
            ErrorMgr.getErrorCodeString(outbox.WhySentAway), Texts.Of("Common/notice"), onClickMiddle: StartAnew);
        outbox.ForgetSentAway();
        return true;

        // That start finds out which game is the later one, and whether he has to choose.
        static void StartAnew()
        {
            AccountEntry.GoToFlashScreen();
            GamePlayerPrefs.SetReloadPlayerData(0);
        }
    }

    /// <summary>Forgets the player at once.</summary>
    public static void DoSignOut()
    {
        // The plain load writes pending game data, so it goes first; the scene changes after this frame.
        SceneConfig.LoadScene(SceneConfig.SCENE_SPLASH);
        s_HasKeptAll = false;
        LoginManager.ForgetLoginData();
        DBHelper.ClearAllPlayerData();
        APIHelper.ClearPlayerToken();

        // The language is that of whoever sits here, not the player's.
        string language = GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_MY_LOCALIZE);
        GamePlayerPrefs.ClearAll();
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_MY_LOCALIZE, language);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.PREF_CLICK_LOGOUT, true);
        GameSetting.getInstance().LoadSetting();
        SoundManager.UpdateSoundMusicSetup();
        LanguageUtils.CheckLanguage();
    }

    /// <summary>Whether the server has heard of everything, after another try.</summary>
    public static async Task<bool> SendEverything()
    {
        using var wait = PopupLoading.BeginWait();
        return await UpdateTaskMgr.getInstance().SendAll();
    }

    [OnReset]
    static void Reset() => s_HasKeptAll = false;
}
