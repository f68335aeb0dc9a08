namespace Gildrun.Engine;

/// <summary>A part of the interface: a component with a rectangle.</summary>
[Requires(typeof(Rect))]
public abstract class Control : Component
{
    public Rect Rect => field ??= Object.GetOrAdd<Rect>();
}
