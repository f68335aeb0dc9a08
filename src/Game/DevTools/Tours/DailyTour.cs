namespace Gildrun.DevTools;

/// <summary>One stretch of <c>tour --only daily</c>, found by this base class.</summary>
public abstract class DailyTourLeg : TourLeg;

/// <summary>All that a new day brings, leg by leg.</summary>
public sealed class DailyTour : LegTour<DailyTourLeg>
{
    public override string Name => "daily";
}
