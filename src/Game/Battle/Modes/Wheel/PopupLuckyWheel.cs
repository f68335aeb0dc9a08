using Gildrun.Battle.Run;
using Gildrun.UI.Popups;

namespace Gildrun.Battle.Modes.Wheel;

/// <summary>The wheel of a chest.</summary>
public sealed class PopupLuckyWheel : SingletonPopup<PopupLuckyWheel>
{
    public static void ForceHide() => InGameManager.IS_SHOWING_POPUP_PERK = false;

    public static void ForceDestroy() => Dismiss();

    public void Show(Action? onHide) => onHide?.Invoke();

    public void ShowGold(Action? onHide) => onHide?.Invoke();
}
