using Gildrun.Battle.Run;
using Gildrun.UI.Popups;

namespace Gildrun.Battle.Modes.Perks;

/// <summary>Offers perk cards while the battle stands still.</summary>
public abstract class PopupPerk<T> : SingletonPopup<T> where T : PopupPerk<T>
{
    public static void ForceHide() => InGameManager.IS_SHOWING_POPUP_PERK = false;

    public static void ForceDestroy() => Dismiss();

    public void Show(Action? onHide) => onHide?.Invoke();
}
