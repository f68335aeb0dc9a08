using Gildrun.Battle.Characters;

namespace Gildrun.UI.Tutorials;

/// <summary>Asks a new player for his first step.</summary>
public sealed class PopupIngameTutorial
{
    public static PopupIngameTutorial getInstance() => new();

    public void Show(HeroController hero, Action? onHide) => onHide?.Invoke();
}
