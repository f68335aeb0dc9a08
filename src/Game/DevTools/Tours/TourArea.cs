namespace Gildrun.DevTools;

/// <summary>One area's way for <c>tour --only</c>. It begins in the home at rest.</summary>
public abstract class TourArea
{
    /// <summary>The word after --only.</summary>
    public abstract string Name { get; }

    /// <summary>Its part of the usage line.</summary>
    public virtual string Options => "";

    public virtual bool IsAsked(Arguments arguments) => arguments.Text("only") == Name;

    public abstract Task Go(Tour tour);
}
