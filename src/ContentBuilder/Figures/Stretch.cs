namespace Gildrun.ContentBuilder.Figures;

/// <summary>A part of a curve in seconds: s seconds after its start the value is A + B s + C s² + D s³.</summary>
public readonly record struct Stretch(float Start, float A, float B, float C, float D)
{
    /// <summary>Runs from one key to the next.</summary>
    public static Stretch Between(Key from, Key to, float seconds)
    {
        float span = to.Time - from.Time;
        float time = span * seconds;
        float way = to.Value - from.Value;
        float leave = from.Out * span;
        float arrive = to.In * span;
        return new(from.Time * seconds, from.Value, leave / time, (3 * way - 2 * leave - arrive) / (time * time),
            (leave + arrive - 2 * way) / (time * time * time));
    }

    /// <summary>The same curve, told from a later moment on.</summary>
    public Stretch From(float start)
    {
        var s = start - Start;
        return new(start, A + s * (B + s * (C + s * D)), B + s * (2 * C + s * 3 * D), C + 3 * D * s, D);
    }

    public float[] Numbers() => [MathF.Round(Start, 4), MathF.Round(A, 3), Digits(B), Digits(C), Digits(D)];

    /// <summary>Five digits, wherever the point is.</summary>
    static float Digits(float value) => MathF.Abs(value) < 0.001f ? 0 : float.Parse(value.ToString("G5"));
}
