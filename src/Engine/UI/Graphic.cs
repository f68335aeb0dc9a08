namespace Gildrun.Engine;

/// <summary>A part of the interface that is drawn.</summary>
[Requires(typeof(Rect))]
public abstract class Graphic : Drawable
{
    public Rect Rect => field ??= Object.GetOrAdd<Rect>();

    /// <summary>Keeps the pointer from what lies behind it, as panels and backdrops do.</summary>
    public bool Blocks { get; set; }
}
