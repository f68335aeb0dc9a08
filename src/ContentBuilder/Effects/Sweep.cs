using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>The shapes that only effects have: ring COLOUR x,y r width, and arc COLOUR x,y r from,to width.</summary>
/// <remarks>An arc is thickest near its end, as a blade leaves it, or with even=1 in its middle. flat=0.6 lays either down.</remarks>
sealed class Sweep(ShapeText shape)
{
    const int Pieces = 56;
    const float LeastWidth = 0.3f;
    const float LeastDegrees = 2;

    readonly SKPoint m_Centre = shape.Point(1);
    readonly float m_Radius = shape.Number(2);
    readonly float m_Flat = ArtReader.Number(shape.Option("flat", "1"));

    bool IsArc => shape.Word == "arc";
    SKPoint Degrees => IsArc ? shape.Point(3) : new SKPoint(0, 360);
    float Width => shape.Number(IsArc ? 4 : 3);

    /// <summary>The line of a path that draws it; null when it is too small to be seen.</summary>
    public string? AsPath()
    {
        if (Width < LeastWidth || MathF.Abs(Degrees.Y - Degrees.X) < LeastDegrees) return null;

        float[] shares = [.. Enumerable.Range(0, Pieces + 1).Select(piece => piece / (float)Pieces)];
        string outer = string.Join('L', shares.Select(share => PointAt(share, m_Radius)));
        string inner = string.Join('L', shares.Reverse().Select(share => PointAt(share, m_Radius - WidthAt(share))));
        return $"path {shape.Values[0]} M{outer}{(IsArc ? "L" : "ZM")}{inner}Z {shape.Finish.ToString().Replace(",", "")}";
    }

    float WidthAt(float share)
    {
        float skew = shape.Options.ContainsKey("even") ? 1 : 1.7f;
        return IsArc ? Width * MathF.Sin(MathF.PI * MathF.Pow(share, skew)) : Width;
    }

    string PointAt(float share, float radius)
    {
        var (sin, cos) = MathF.SinCos((Degrees.X + (Degrees.Y - Degrees.X) * share) * MathF.PI / 180);
        return FormattableString.Invariant($"{m_Centre.X + radius * cos:0.#},{m_Centre.Y + radius * sin * m_Flat:0.#}");
    }
}
