using System.Globalization;

namespace Gildrun.Engine;

/// <summary>A width at each side of a box.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    /// <summary>What two facing sides take together.</summary>
    public Vector2 Both => new(Left + Right, Top + Bottom);

    /// <summary>Reads one number for all sides, two for across and down, or left, top, right and bottom.</summary>
    public static Edges Parse(string text) => Array.ConvertAll(TemplateValues.Split(text), Number) switch
    {
        [var all] => new Edges(all, all, all, all),
        [var across, var down] => new Edges(across, down, across, down),
        [var left, var top, var right, var bottom] => new Edges(left, top, right, bottom),
        _ => throw new FormatException(),
    };

    public Area Inside(in Area area) => new(area.Min + new Vector2(Left, Bottom), area.Max - new Vector2(Right, Top));

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
