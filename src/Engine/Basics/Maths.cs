namespace Gildrun.Engine;

/// <summary>The small sums of a flat world. Y goes up; angles are degrees, counter-clockwise from the right.</summary>
public static class Maths
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    /// <summary>The value at a share of the way; the share is held between 0 and 1.</summary>
    public static float Lerp(float from, float to, float share) => from + (to - from) * Clamp01(share);

    /// <summary>Which share of the way a value has come, from 0 to 1.</summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Clamp01((value - from) / (to - from));

    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.CopySign(step, to - from);

    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float step) =>
        Vector2.Distance(from, to) <= step ? to : from + (to - from).Normalized() * step;

    /// <summary>One step of a glide that takes about so many seconds to its goal and does not swing. The caller keeps its speed.</summary>
    public static float SmoothDamp(float from, float to, ref float speed, float seconds, float step)
    {
        float stiffness = 2 / MathF.Max(seconds, 1e-4f), gap = from - to;
        float push = (speed + stiffness * gap) * step, decay = MathF.Exp(-stiffness * step);
        speed = (speed - stiffness * push) * decay;
        return to + (gap + push) * decay;
    }

    /// <summary>The remainder that is never negative.</summary>
    public static float Repeat(float value, float length) => value - MathF.Floor(value / length) * length;

    /// <summary>The turn from one angle to another, the short way round.</summary>
    public static float DeltaAngle(float from, float to) => Repeat(to - from + 180, 360) - 180;

    /// <summary>The unit vector that points at an angle.</summary>
    public static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * ToRadians);
        return new Vector2(cos, sin);
    }

    /// <summary>The same direction with length 1; a vector without length stays zero.</summary>
    public static Vector2 Normalized(this Vector2 vector)
    {
        float length = vector.Length();
        return length > 1e-5f ? vector / length : Vector2.Zero;
    }

    public static float Angle(this Vector2 vector) => MathF.Atan2(vector.Y, vector.X) * ToDegrees;

    public static Vector2 Rotated(this Vector2 vector, float degrees)
    {
        var turn = Direction(degrees);
        return new Vector2(vector.X * turn.X - vector.Y * turn.Y, vector.X * turn.Y + vector.Y * turn.X);
    }

    /// <summary>The same direction, no longer than <paramref name="length"/>.</summary>
    public static Vector2 Limited(this Vector2 vector, float length) =>
        vector.LengthSquared() > length * length ? vector.Normalized() * length : vector;
}
