/*
 * Stands between the player and the game until he agrees. Show remembers where to go next and
 * whether the device holds a player token; ClickAgree stores the consent, logs it and calls
 * GoToHome, which clears leftovers of the start, closes the popup and moves on.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Asks for consent to the terms and the privacy policy; only agreeing leads on.</summary>
public sealed class PopupTerm : SingletonPopup<PopupTerm>
{
    /// <summary>
    /// Stored on the device under this name; changing it would ask everyone again.
    /// </summary>
    const string AgreedKey = "pref_accept_term";

    /// <summary>
    /// The token's presence when the popup opened, not at the click; it picks which event
    /// ClickAgree logs.
    /// </summary>
    bool m_HadToken;
    Action? m_Onward;

    /// <summary>Once on a device, and only where both pages exist.</summary>
    public static bool IsDue => !GamePlayerPrefs.GetFlag(AgreedKey) && Links.AddressOf("tos") != "" && Links.AddressOf("policy") != "";

    /// <param name="onward">Where agreeing leads; without it, home.</param>
    public void Show(Action? onward)
    {
        Show();
        m_Onward = onward;
        m_HadToken = APIHelper.GetPlayerToken() != "";
        APIHelper.CheckUpdateGameConfig(QLGameLog.LogLoadConfig);
    }

    public void ClickAgree()
    {
        GamePlayerPrefs.SetFlag(AgreedKey, true);
        if (m_HadToken) QLGameLog.LogAcceptTerm();
        else QLGameLog.LogAcceptTermFail();
        GoToHome();
    }

    public void ClickPrivacy() => Links.Open("policy");

    public void ClickTOS() => Links.Open("tos");

    public void AskRetry() => QLGameLog.LogTermRetry();

    public void GoToHome()
    {
        UpdateTaskMgr.getInstance().ClearCallback();
        GamePlayerPrefs.SetIsSaveOneSignalID(false);
        GamePlayerPrefs.SaveCurHeroID("");
        PopupError.Dismiss();
        Hide();
        var next = m_Onward ?? DoGoToHome;
        // When assets are due, the way onward is handed to the download instead of being called
        // here.
        if (SceneCheckAssets.IsDue) SceneCheckAssets.DownloadAsset(false, next);
        else next();
    }

    public void GoToFlashScreen()
    {
        UIHeader.ForceHide();
        GamePlayerPrefs.SetIsSaveOneSignalID(false);
        SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_SPLASH);
        Hide();
    }

    static void DoGoToHome()
    {
        if (DBHelper.GetConfigInt("mission12_to_home", 1) == 1) SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_HOME);
    }
}
