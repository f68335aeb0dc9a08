using Gildrun.Battle.Characters;
using Gildrun.UI.Popups;

namespace Gildrun.Battle.Modes.Briefing;

/// <summary>Presents the perks that are new.</summary>
public sealed class PopupNewPerks : SingletonPopup<PopupNewPerks>
{
    public void ShowNewPerkTut(IReadOnlyList<PerkModel>? newPerk, Action? onHide) => onHide?.Invoke();
}
