using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>Finds places that are spread evenly over a tile: each keeps its distance from those before it, around the sides too.</summary>
public sealed class Spread(Random dice)
{
    readonly List<(float X, float Y, float Radius)> m_Taken = [];

    /// <summary>A free place that fits, if one is found in so many tries.</summary>
    public SKPoint? Next(float radius, Func<float, float, bool> fits, int tries)
    {
        for (int i = 0; i < tries; i++)
        {
            float x = dice.NextSingle() * Field.Size;
            float y = dice.NextSingle() * Field.Size;
            if (!fits(x, y) || !IsFree(x, y, radius)) continue;

            m_Taken.Add((x, y, radius));
            return new(x, y);
        }
        return null;
    }

    bool IsFree(float x, float y, float radius) =>
        !m_Taken.Exists(taken => Square(Field.Near(taken.X - x)) + Square(Field.Near(taken.Y - y)) < Square(taken.Radius + radius));

    static float Square(float value) => value * value;
}
