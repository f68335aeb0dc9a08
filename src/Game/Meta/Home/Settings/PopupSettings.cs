/*
 * Shows the stored settings and writes each change straight back, through GameSetting or
 * SoundManager. ShowSettings is the entry that knows whether a battle is running: it sets the
 * mode, lets Show fill the rows, then hides what has no place in a battle and pauses it, and Hide
 * resumes it. Joystick, frame rate and language are buttons whose captions ShowChoices rewrites
 * after a change. Signing in and out is handed to AccountEntry and AccountExit.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Meta.Testers;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The settings: every change holds at once. A row whose target does not exist is left out.</summary>
public sealed class PopupSettings : SingletonPopup<PopupSettings>
{
    /// <summary>
    /// The stored joystick type is an index into this array, so reordering it would change what
    /// existing players' settings are called.
    /// </summary>
    static readonly string[] s_JoystickTypes = ["Settings/joystick_fixed", "Settings/joystick_floating", "Settings/joystick_follows"];
    static readonly string[] s_FrameRates = ["Settings/fps_low", "Settings/fps_high"];

    [Child] Toggle m_MusicSetting = null!;
    [Child] Toggle m_SoundSetting = null!;
    [Child] Toggle m_VibrationSetting = null!;
    [Child] Toggle m_ShakeSetting = null!;
    [Child] Button m_JoystickSetting = null!;
    [Child] Button m_FPSSettings = null!;
    [Child] Button m_BtnLocalize = null!;
    [Child] SceneObject m_Language = null!;
    [Child] SceneObject btnGiftCode = null!;
    [Child] SceneObject m_BtnLogin = null!;
    [Child] SceneObject m_BtnLogout = null!;
    [Child] Label m_AccountName = null!;
    [Child] SceneObject m_LinkGrid = null!;
    [Child] SceneObject[] btnHideIngames = [];

    /// <summary>
    /// Tells Hide whether there is a battle to resume. Cleared there, so a second Hide does not
    /// resume again.
    /// </summary>
    bool m_IsInGame;

    static GameSetting Setting => GameSetting.getInstance();

    public void ShowSettings(bool isInGame)
    {
        // Set before Show, because UpdateLogin reads it to keep the account name out of a battle.
        HoldsPause = m_IsInGame = isInGame;
        Show();
        foreach (var part in btnHideIngames) part.SetActive(!isInGame);
        if (isInGame) InGameManager.PauseGame();
    }

    public override void Show()
    {
        base.Show();
        // Set silently, so that filling in the toggles does not count as the player switching
        // them.
        m_MusicSetting.SetSilently(Setting.MUSIC);
        m_SoundSetting.SetSilently(Setting.SOUND);
        m_VibrationSetting.SetSilently(Setting.VIBRATION);
        m_ShakeSetting.SetSilently(Setting.SHAKE_CAM);
        // With a single language there is nothing to choose.
        m_Language.SetActive(MyFirebase.GetEnableLanguages().Count > 1);
        btnGiftCode.SetActive(MyFirebase.GetRemoteConfigInt(MyFirebase.SHOW_BUTTON_GIFTCODE) > 0);
        UpdateLogin();
        // Each child's name is the page key that Links looks up, so renaming a child in the layout
        // changes or loses its link.
        foreach (var link in m_LinkGrid.Children) link.SetActive(Links.AddressOf(link.Name) != "");
        // Without this an empty grid would remain when no page has an address.
        m_LinkGrid.SetActive(m_LinkGrid.Children.Any(link => Links.AddressOf(link.Name) != ""));
        ShowChoices();
        SoundConfig.getInstance().PlaySoundPopupSetting();
    }

    public override void Hide()
    {
        base.Hide();
        if (m_IsInGame) InGameManager.ResumeGame();
        m_IsInGame = false;
    }

    public void OnMusicChanged(bool isOn) => SoundManager.SwitchMusic(isOn);

    public void OnSoundChanged(bool isOn) => SoundManager.SwitchSound(isOn);

    public void OnVibrationChanged(bool isOn) => Setting.SaveSetting_Vibration(isOn);

    public void OnShakeChanged(bool isOn) => Setting.SaveSetting_ShakeCam(isOn);

    public void ClickJoystick()
    {
        // Steps on and wraps around: with three types, 0 leads to 1, 1 to 2, and 2 back to 0.
        Setting.SaveSettings_JoystickType((Setting.JOYSTICK_TYPE + 1) % s_JoystickTypes.Length);
        ShowChoices();
    }

    public void ClickFrameRate()
    {
        // With two rates this flips between 0 and 1.
        Setting.SaveSetting_FPS((Setting.FPS_MODE + 1) % s_FrameRates.Length);
        ShowChoices();
    }

    public void ClickLanguage() => PopupLanguage.Open();

    public void ClickFeedback() => PopupFeedback.Open();

    public void ClickGiftCode() => PopupGiftCode.Open();

    public void OnClickActionButton(string action) => Links.Open(action);

    public void OnClickCopyID()
    {
        MyUtils.CopyToClipboard(AppVersionLabel.Line);
        Toast.Show(Texts.Of("Common/copied"));
        CheckIsTesterController.OnClickAva();
    }

    public void ClickLoginCall() => Login().Forget("Signing in from the settings");

    public void OnClickSignOut() => SignOut().Forget("Signing out");

    public void OnClickClearData() => PopupClearData.ShowClearPopup(
        AccountExit.DoClearData, message: Texts.Of(AccountEntry.IsSignedIn ? "Settings/clear_account_msg" : "Settings/clear_data_msg"));

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, ShowChoices);

    protected override void OnDisable() => Messages.Remove(this);

    async Task Login()
    {
        // The popup may have been closed while the sign-in ran, so it is removed only if it still
        // lives.
        if (await AccountEntry.SignIn() && IsLive) RemovePopup();
    }

    // One slip beside the feedback's button, and whoever has forgotten his password could not come back.
    static async Task SignOut()
    {
        string question = Texts.Of("Settings/logout_desc", Markup.Neutral(AccountEntry.Name));
        // Agreeing here may bring a second question, since AccountExit asks again when progress
        // would be lost.
        if (await PopupGiveUp.AskAsync(question, Texts.Of("Settings/logout"), Texts.Of("Clan/stay"))) await AccountExit.SignOut();
    }

    void UpdateLogin()
    {
        m_BtnLogin.SetActive(!AccountEntry.IsSignedIn);
        m_BtnLogout.SetActive(AccountEntry.IsSignedIn);
        m_AccountName.Object.SetActive(AccountEntry.IsSignedIn && !m_IsInGame);
        m_AccountName.SetTerm("Settings/account_private", Markup.Neutral(AccountEntry.Name));
    }

    void ShowChoices()
    {
        // A stored type outside the array is shown as the floating joystick, index 1, instead of
        // failing.
        m_JoystickSetting.Caption?.Term = s_JoystickTypes.ElementAtOrDefault(Setting.JOYSTICK_TYPE) ?? s_JoystickTypes[1];
        // Any mode but 0 counts as the high rate, so the index stays within the array.
        m_FPSSettings.Caption?.Term = s_FrameRates[Setting.FPS_MODE == 0 ? 0 : 1];
        m_BtnLocalize.Caption?.Text = PopupLanguage.NameOf(LanguageUtils.CurrentLanguage);
    }
}
