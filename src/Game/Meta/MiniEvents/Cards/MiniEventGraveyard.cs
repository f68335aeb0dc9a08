using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The card of the digging board.</summary>
public sealed class MiniEventGraveyard() : MiniEventCard(MiniEventType.Graveyard)
{
    protected override string OpenEvent => QLGameLogCode.mini_event_graveyard_open;

    /// <summary>The best of the prizes for the use of tools.</summary>
    protected override ItemRewardDataConfig? MainPrize =>
        new GraveyardEventUseTools().Rows is [.., { rewards: [var first, ..] }] ? first.Clone() : null;

    protected override void ShowPage() => PopupGraveyard.Open();
}
