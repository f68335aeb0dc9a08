namespace Gildrun.Engine;

/// <summary>A plain circle as large as its rectangle allows.</summary>
public sealed class Disc : Graphic
{
    protected override void Draw(Painter painter) => painter.Ring(
        0, MathF.Min(Rect.Width, Rect.Height) / 2, 0, 360, Matrix3x2.CreateTranslation(Rect.Area.Center) * Object.ToWorld, Color);
}
