namespace Gildrun.Engine;

/// <summary>The oval at the feet of what stands on the ground. All shadows lie under all figures.</summary>
static class Shadows
{
    /// <summary>The number of a drawable's part that is its shadow.</summary>
    public const int Part = 1;

    /// <summary>The oval as it was painted, in art units.</summary>
    public static readonly Vector2 PaintedSize = new(100, 26);

    static Picture? s_Oval;

    public static void Enlist(DrawList list, Drawable owner) =>
        list.Add(owner, Math.Min(Orders.Shadows, owner.Order - 1), part: Part, layer: SortingLayer.Default);

    public static void Draw(Painter painter, Vector2 size, in Matrix3x2 place, float opacity)
    {
        if ((s_Oval ??= Assets.Load<Picture>("Effects/Shadow")) is not { } oval) return;

        var flash = painter.Flash;
        painter.Flash = Color.Clear;
        painter.Draw(oval, Matrix3x2.CreateScale(size / PaintedSize) * place, Color.White.WithAlpha(opacity));
        painter.Flash = flash;
    }

    [OnReset]
    static void Reset() => s_Oval = null;
}
