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
    const float SendSeconds = 10;

    /// <summary>Sends what the server has not heard of yet, and asks before any of it is lost.</summary>
    /// <param name="then">Called once the player is forgotten.</param>
    public static async Task SignOut(Action? then = null)
    {
        bool isSent = await SendEverything();
        if (isSent) Leave();
        else PopupMessage.Show2Btns(
            Texts.Of("Settings/logout_unsent"), Texts.Of("Common/notice"), Texts.Of("Settings/logout"), Leave,
            Texts.Of("Common/cancel"), null, ButtonPosition.Right, leaves: ButtonPosition.Left);

        void Leave()
        {
            DoSignOut();
            then?.Invoke();
        }
    }

    /// <summary>Nothing is deleted here unless the server has deleted its copy, or never had one.</summary>
    public static void DoClearData()
    {
        if (APIHelper.GetPlayerToken() == "")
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

    /// <summary>Forgets the player at once.</summary>
    public static void DoSignOut()
    {
        // The plain load writes pending game data, so it goes first; the scene changes after this frame.
        SceneConfig.LoadScene(SceneConfig.SCENE_SPLASH);
        LoginManager.ForgetLoginData();
        DBHelper.ClearAllPlayerData();
        APIHelper.ClearPlayerToken();
        GamePlayerPrefs.ClearAll();
        GameSetting.getInstance().LoadSetting();
        SoundManager.UpdateSoundMusicSetup();
        LanguageUtils.CheckLanguage();
    }

    /// <summary>Whether the server has heard of everything, after another try.</summary>
    public static async Task<bool> SendEverything()
    {
        using var wait = PopupLoading.BeginWait();
        DBHelper.PersitGameData();
        TaskCreator.AddTaskUpdateGameData();
        var outbox = UpdateTaskMgr.getInstance();
        var sent = new Answer<bool>();
        Later.CallInRealTime(SendSeconds, () => sent.Give(false));
        outbox.ImmediatelyRunTask(ok =>
        {
            if (ok) outbox.CheckTask();
            if (!outbox.hasTaskRunning) sent.Give(UpdateTaskMgr.IsAllSent());
        });
        bool isSent = await sent;
        outbox.ClearCallback();
        return isSent;
    }
}
