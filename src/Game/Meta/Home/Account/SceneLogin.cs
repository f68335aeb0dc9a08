using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Meta.Home;

/// <summary>The way in for a device without a player: play at once, or sign in.</summary>
public sealed class SceneLogin : MyScene
{
    public const int ChosePlay = 1;
    const int ChoseLogin = 2;

    /// <summary>
    /// Whether somebody new may have an account already: he has just signed out, or others use the same server. Anybody else plays at once.
    /// </summary>
    public static bool IsDue => GamePlayerPrefs.GetInt(GamePlayerPrefs.CHOOSE_LOGIN_STATUS) != ChosePlay
        && (GamePlayerPrefs.GetFlag(GamePlayerPrefs.PREF_CLICK_LOGOUT) || ServerLink.Current.IsShared);

    [Child] Label m_Kept = null!;

    public void ClickPlayNow()
    {
        GamePlayerPrefs.SetInt(GamePlayerPrefs.CHOOSE_LOGIN_STATUS, ChosePlay);
        GamePlayerPrefs.SetReloadPlayerData(0);
        GameConfigManager.getInstance().LoadInitValues();
        DBHelper.ForceReloadHeroConfigs();
        GameDataManager.getInstance().LoadHeroData(false, false);
        FirstScene.OpenNextScene();
    }

    public void ClickLogin()
    {
        GamePlayerPrefs.SetInt(GamePlayerPrefs.CHOOSE_LOGIN_STATUS, ChoseLogin);
        ClickLoginTask().Forget("Signing in");
    }

    protected override void OnStart()
    {
        base.OnStart();
        m_Kept.SetActive(AccountExit.TakeKeptAll());
    }

    async Task ClickLoginTask()
    {
        var provider = await LoginManager.ShowLoginSelect();
        if (provider == LoginProvider.None || await LoginManager.DoLogin(provider) is not { } identity) return;

        var answer = await LoginManager.LoginToServerFirst(identity);
        if (answer.Success) AccountEntry.GoToFlashScreen();
        else if (answer.ErrorCode == ErrorCode.LOGIN_NOT_EXIST) PlayAs(identity);
        else ErrorMgr.ShowErrorCode(answer.ErrorCode);
    }

    // The identity has no progress yet: what he plays now becomes it.
    void PlayAs(LoginData identity)
    {
        LoginManager.LinkWhenRegistered(identity).Forget("Binding a new identity");
        ClickPlayNow();
    }
}
