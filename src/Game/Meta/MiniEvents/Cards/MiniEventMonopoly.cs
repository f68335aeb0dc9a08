using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The card of the dice board.</summary>
public sealed class MiniEventMonopoly() : MiniEventCard(MiniEventType.Monopoly)
{
    protected override string OpenEvent => QLGameLogCode.mini_event_monopoly_open;

    protected override void ShowPage() => PopupMonopoly.Open();
}
