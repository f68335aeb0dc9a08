using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The ball game's card on the events' page.</summary>
public sealed class MiniEventBounceWick() : MiniEventCard(MiniEventType.BounceWick)
{
    protected override string OpenEvent => QLGameLogCode.mini_event_bouncewick_open;

    protected override void ShowPage() => PopupBounceWick.Open();
}
