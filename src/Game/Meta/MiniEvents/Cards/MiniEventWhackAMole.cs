using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The card of the thieves.</summary>
public sealed class MiniEventWhackAMole() : MiniEventCard(MiniEventType.WhackAMole)
{
    protected override string OpenEvent => QLGameLogCode.mini_event_whack_a_mole_open;

    protected override void ShowPage() => PopupWhackAMole.Open();
}
