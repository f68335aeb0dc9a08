using Gildrun.UI.Popups;

namespace Gildrun.Battle.Modes.Revive;

/// <summary>Offers a fallen hero another life.</summary>
public sealed class PopupRevive : SingletonPopup<PopupRevive>
{
    public void Show(string location, Action? onReviveSuccess, Action? onReviveFail, Action? onReviveSkip, int timeCount, int reviveCount) =>
        onReviveSkip?.Invoke();
}
