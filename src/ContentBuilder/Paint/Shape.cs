using SkiaSharp;

namespace Gildrun.ContentBuilder.Paint;

/// <summary>One form in one colour, or in a ramp from it down to another.</summary>
public sealed record Shape(SKPath Path, SKColor Color, Finish Flags, SKColor? To = null)
{
    const Finish Bare = Finish.In | Finish.NoInk | Finish.Glow;

    public bool Is(Finish flags) => (Flags & flags) != 0;

    public bool HasOutline => !Is(Bare);
}
