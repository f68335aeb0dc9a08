using Gildrun.UI.Popups;

namespace Gildrun.Battle.Modes.Pause;

/// <summary>The pause screen.</summary>
public sealed class PopupSettingInGame : SingletonPopup<PopupSettingInGame>
{
    public static bool CanShowSetting() => !IsOpen;

    public void ShowSettings(bool isInGame) { }

    public void UpdateOntutorial(bool isOnTut) { }

    public void DoExit() { }
}
