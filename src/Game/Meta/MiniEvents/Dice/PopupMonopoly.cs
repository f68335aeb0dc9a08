using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The page of the dice board.</summary>
public sealed class PopupMonopoly() : MiniEventPage<PopupMonopoly>(MiniEventType.Monopoly)
{
    [Child] public MonopolySpinPanel monopolySpinPanel = null!;

    protected override void UpdateGame() => monopolySpinPanel.UpdateUI();
}
