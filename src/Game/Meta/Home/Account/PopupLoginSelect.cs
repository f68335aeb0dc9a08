/*
 * Offers the ways to sign in and reports the chosen one through a callback, or through a task by
 * way of ShowAsync. A click notes its provider in m_Chosen and removes the popup; OnDisable then
 * makes the call, so choosing and closing share one way out.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The ways to sign in. It always answers, also when it is closed or its scene ends.</summary>
public sealed class PopupLoginSelect : SingletonPopup<PopupLoginSelect>
{
    [Child] SceneObject m_Battle = null!;
    [Child] SceneObject btnIOS = null!;
    [Child] SceneObject btnLoginGoogle = null!;
    [Child] SceneObject btnPlayService = null!;

    LoginProvider m_Chosen;

    public Action<LoginProvider>? ClickLogin { get; set; }

    public void Show(Action<LoginProvider> callback)
    {
        // Stays None if the popup closes without a choice, and is then the answer.
        m_Chosen = LoginProvider.None;
        ClickLogin = callback;
        Show();
        m_Battle.SetActive(InGameManager.Battle is not null);
        // Without a configured value this button is shown, while the two below are hidden.
        btnIOS.SetActive(DBHelper.GetConfigInt("enable_login_Apple", 1) > 0);
        btnLoginGoogle.SetActive(DBHelper.GetConfigInt("enable_login_Google", 0) > 0);
        btnPlayService.SetActive(DBHelper.GetConfigInt("enable_login_PlayService", 0) > 0);
    }

    public Task<LoginProvider> ShowAsync()
    {
        var answer = new Answer<LoginProvider>();
        Show(provider => answer.Give(provider));
        return answer.Task;
    }

    public void ClickFB() => Choose(LoginProvider.Facebook);

    public void ClickNew()
    {
        // Set before Choose, because removing the popup leads to the callback, which may go on to
        // sign in.
        MyFacebookUtil.getInstance().MakesNew = true;
        Choose(LoginProvider.Facebook);
    }

    public void ClickIOSLogin() => Choose(LoginProvider.IOS);

    public void ClickPlayGameServices() => Choose(LoginProvider.PlayGameService);

    public void ClickGoogle() => Choose(LoginProvider.Google);

    public void ClickClose() => RemovePopup();

    protected override void OnDisable()
    {
        var answer = ClickLogin;
        // Cleared before the call, so that a callback that shows this popup again keeps its new
        // one, and a second disabling answers nothing.
        ClickLogin = null;
        answer?.Invoke(m_Chosen);
    }

    void Choose(LoginProvider provider)
    {
        m_Chosen = provider;
        RemovePopup();
    }
}
