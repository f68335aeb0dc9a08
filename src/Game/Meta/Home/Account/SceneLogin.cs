using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>The way in for a device without a player: play at once, or sign in.</summary>
public sealed class SceneLogin : MyScene
{
    const string ChoiceKey = "pref_choose_login_status";
    const int ChosePlay = 1, ChoseLogin = 2;

    public void ClickPlayNow()
    {
        GamePlayerPrefs.SetInt(ChoiceKey, ChosePlay);
        GamePlayerPrefs.SetReloadPlayerData(0);
        GameConfigManager.getInstance().LoadInitValues();
        DBHelper.ForceReloadHeroConfigs();
        var run = GameDataManager.getInstance();
        run.LoadHeroData(false, false);
        run.m_CurWorld = 0;
        SceneStoryMode.Open();
    }

    public void ClickLogin()
    {
        GamePlayerPrefs.SetInt(ChoiceKey, ChoseLogin);
        ClickLoginTask().Forget("Signing in");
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
