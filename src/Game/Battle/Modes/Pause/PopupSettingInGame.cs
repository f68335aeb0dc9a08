using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The pause screen: what the hero has, what he has found, how the game sounds, and the way out.</summary>
public sealed partial class PopupSettingInGame : BattlePopup<PopupSettingInGame>
{
    const float Idle = 0.35f;

    [Child] HeldPerks m_HeldPerks = null!;
    [Child] SceneObject m_ItemLootsContainer = null!;
    [Child] Label m_NoLoot = null!;
    [Child] Label m_Chests = null!;
    [Child] Toggle m_ToggleMusic = null!;
    [Child] Toggle m_ToggleSound = null!;
    [Child] Toggle m_ToggleVibrate = null!;
    [Child] SceneObject m_Language = null!;
    [Child] SceneObject m_BtnLogin = null!;
    [Child] SceneObject[] m_Links = [];
    [Child] Button m_BtnExitBattle = null!;
    [Child] Group m_SpeedHint = null!;
    [Child] Group m_MagnetHint = null!;
    [Child] SceneObject m_SwapHint = null!;
    [Child] SceneObject m_FinishHint = null!;
    [Child] Group[] m_EmergencyHints = [];

    public static bool CanShowSetting() => !IsOpen;

    public void ShowSettings(bool isInGame)
    {
        Show();
        SetupAudio();
        m_Language.SetActive(MyFirebase.GetEnableLanguages().Count > 1);
        foreach (var link in m_Links) link.SetActive(Links.AddressOf(link.Name) != "");
        m_BtnLogin.SetActive(!AccountEntry.IsSignedIn);
        m_HeldPerks.Refresh();
        m_NoLoot.Term = RunData.Rules.HasGold ? "Ingame/no_loot_yet" : "Ingame/loot_at_end";
        m_NoLoot.SetActive(OfferMgr.ShowReturnList(RunData.m_GameReward, m_ItemLootsContainer).Count == 0);
        int chests = RunData.Rules.ChestsAtEnd;
        m_Chests.SetActive(chests > 0);
        m_Chests.SetTerm("Ingame/chests_at_end", chests);
        ShowKeys();
        UpdateOntutorial(isOnTut: false);
        Sounds.PlaySoundPopupSetting();
        if (isInGame) InGameManager.PauseGame();
    }

    /// <summary>The first battle cannot be left: there is no home to go to yet.</summary>
    public void UpdateOntutorial(bool isOnTut) =>
        m_BtnExitBattle.Object.SetActive(!isOnTut && GameConfigManager.CF_SHOW_SETTING_IN_GAME >= 1);

    public override void Hide()
    {
        if (!IsShowing()) return;
        base.Hide();
        InGameManager.ResumeGame();
    }

    /// <summary>The back key does what its main button does. That is no way back itself, or the keys' mark would not begin there.</summary>
    public override void OnBackPress() => Hide();

    public void OnMusicChanged(bool isOn) => SoundManager.SwitchMusic(isOn);

    public void OnSoundChanged(bool isOn) => SoundManager.SwitchSound(isOn);

    public void OnVibrationChanged(bool isOn) => GameSetting.getInstance().SaveSetting_Vibration(isOn);

    public void OnClickLanguage() => PopupLanguage.Open();

    public void OnClickFeedback() => PopupFeedback.Open();

    public void ClickLoginCall() => Login().Forget("Signing in from the battle");

    public void OnClickActionButton(string action) => Links.Open(action);

    public void OnClickOpenTotalDmg() => PopupTotalDmg.Open();

    /// <summary>For testers, who can paste it into their panel.</summary>
    public void OnClickCopyRun()
    {
        InGameManager.Battle?.SaveRun();
        MyUtils.CopyToClipboard(GamePlayerPrefs.GetCurMissionStats());
        Toast.Show(Texts.Of("Common/copied"));
    }

    // A key whose button is not on the HUD now does nothing, and is pale.
    void ShowKeys()
    {
        m_MagnetHint.SetActive(RunData.Rules.HasGems);
        m_SwapHint.SetActive(RunData.IsEndless);
        m_FinishHint.SetActive(RunData.Rules.CanFinishEarly);
        foreach (var hint in m_EmergencyHints) hint.SetActive(RunData.AllowsEmergencyBlessings);
        if (InGameManager.Battle?.mainGameUI is not { } hud) return;

        bool[] offered =
        [
            hud.OffersDoubleSpeed, hud.OffersMagnet, hud.m_BlessingMagnet.IS_ACTIVE, hud.m_BlessingBomb.IS_ACTIVE, hud.m_BlessingPotion.IS_ACTIVE,
        ];
        foreach (var (hint, isOffered) in new[] { m_SpeedHint, m_MagnetHint }.Concat(m_EmergencyHints).Zip(offered))
            hint.Opacity = isOffered ? 1 : Idle;
    }

    // The run goes on, unless other progress takes its place.
    static void GiveUpRun()
    {
        InGameManager.IS_ON_GAME = false;
        RunData.ClearMissionData();
        // Whoever has progress elsewhere knows the game.
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, false);
    }

    void SetupAudio()
    {
        m_ToggleMusic.SetSilently(SoundManager.GetMusicOn());
        m_ToggleSound.SetSilently(SoundManager.GetSoundOn());
        m_ToggleVibrate.SetSilently(GameSetting.getInstance().VIBRATION);
    }

    async Task Login()
    {
        if (await AccountEntry.SignIn(beforeReload: GiveUpRun) && IsLive) m_BtnLogin.Hide();
    }
}
