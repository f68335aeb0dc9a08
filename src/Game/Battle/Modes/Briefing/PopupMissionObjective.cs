using Gildrun.UI.Popups;

namespace Gildrun.Battle.Modes.Briefing;

/// <summary>States the goal of the run.</summary>
public sealed class PopupMissionObjective : SingletonPopup<PopupMissionObjective>
{
    public void ShowTextNormal(int rounds, Action? onHide, float duration) => onHide?.Invoke();

    public void ShowTextDefense(int minutes, Action? onHide, float duration) => onHide?.Invoke();
}
