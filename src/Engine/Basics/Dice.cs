namespace Gildrun.Engine;

/// <summary>The one source of chance: with the same seed the game rolls the same. For the main thread only.</summary>
public static class Dice
{
    static Random s_Source = new();

    public static void Seed(int seed) => s_Source = new Random(seed);

    /// <summary>Does something with dice of its own, so that the game rolls on as if it had not happened.</summary>
    public static void Aside(Action action) => Aside(0, action);

    /// <summary>The same, with the same luck for the same seed.</summary>
    public static void Aside(int seed, Action action)
    {
        var source = s_Source;
        s_Source = new Random(seed);
        try { action(); }
        finally { s_Source = source; }
    }

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => s_Source.Next((1 << 24) + 1) / (float)(1 << 24);

    /// <summary>A unit vector.</summary>
    public static Vector2 Direction => Maths.Direction(Range(0f, 360f));

    /// <summary>A point in the unit disc, evenly spread.</summary>
    public static Vector2 InDisc => Direction * MathF.Sqrt(Value);

    /// <summary>
    /// A whole number from <paramref name="from"/> up to but without <paramref name="to"/>; equal bounds answer that number.
    /// </summary>
    public static int Range(int from, int to) => from <= to ? s_Source.Next(from, to) : s_Source.Next(to, from) + 1;

    /// <summary>A real number; both bounds are included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>True with a chance from 0 (never) to 1 (always).</summary>
    public static bool Chance(float chance) => s_Source.NextDouble() < chance;

    public static T Pick<T>(IReadOnlyList<T> things) => things[Range(0, things.Count)];

    /// <summary>One of the things, each as likely as its weight says; null when nothing has any weight.</summary>
    public static T? PickByWeight<T>(IReadOnlyList<T> things, Func<T, float> weightOf) where T : class
    {
        float drawn = Range(0f, things.Sum(weightOf));
        T? picked = null;
        foreach (var thing in things.Where(thing => weightOf(thing) > 0))
        {
            picked = thing;
            drawn -= weightOf(thing);
            if (drawn < 0) break;
        }
        return picked;
    }

    public static void Shuffle<T>(IList<T> things)
    {
        for (int last = things.Count - 1; last > 0; last--)
        {
            int other = Range(0, last + 1);
            (things[last], things[other]) = (things[other], things[last]);
        }
    }
}
