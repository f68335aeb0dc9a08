using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

/// <summary>The events' page, which must come up without a dropped frame.</summary>
public sealed class EventsBenchLeg : DailyBenchLeg
{
    public override Task Measure(LastLine line) => MeasurePopup(line, "events", () => PopupDailyEvent.Open());
}
