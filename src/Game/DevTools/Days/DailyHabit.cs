namespace Gildrun.DevTools;

/// <summary>The parts of a visit, in their order. Claims come last, as all else counts toward them.</summary>
public enum VisitPart { Collect, Grow, Play, Claim, ClaimPoints }

/// <summary>What the player of <c>tour --days</c> does in one feature at each visit; found by this base class.</summary>
public abstract class DailyHabit
{
    public abstract VisitPart Part { get; }

    /// <summary>Begins in the battle's tab, and may end anywhere. It is called while the feature is still locked, too.</summary>
    public abstract Task Do(DailyPlayer player);

    /// <summary>Adds the feature's fields to the line of a day that has ended.</summary>
    public virtual void Report(LastLine day) { }
}
