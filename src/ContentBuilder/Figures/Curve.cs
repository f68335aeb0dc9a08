using Gildrun.ContentBuilder.Paint;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>A value over the length of a clip, time 0 to 1. It runs smoothly through its keys and never beyond
/// them, so what an animator writes is what moves. A loop ends with its first key again, one length later.</summary>
public sealed class Curve
{
    readonly record struct Point(float Time, float Value, bool Sharp);

    public readonly Key[] Keys;
    readonly bool m_Loops;

    Curve(Key[] keys, bool loops)
    {
        Keys = keys;
        m_Loops = loops;
    }

    /// <summary>Words like 12, 12@.3 (at three tenths of the clip) and 12! (a sharp turn). Times not given come from
    /// "usual" when it has as many, else they are spread evenly. Angles close a loop the short way round.</summary>
    public static Curve Read(string[] words, float[] usual, bool loops, bool angle)
    {
        float steps = Math.Max(1, loops ? words.Length : words.Length - 1);
        var points = words.Select((word, index) => ReadPoint(word, usual.Length == words.Length ? usual[index] : index / steps)).ToList();
        if (loops) Close(points, angle);
        if (points.Zip(points.Skip(1)).Any(pair => pair.Second.Time <= pair.First.Time)) throw new FormatException("times must rise");
        return new([.. points.Select((_, i) => Smooth(points, i, loops))], loops);
    }

    static Point ReadPoint(string word, float usualTime)
    {
        string[] sides = word.Split('@');
        float time = sides.Length > 1 ? ArtReader.Number(sides[1]) : usualTime;
        return new Point(time, ArtReader.Number(sides[0].TrimEnd('!')), Sharp: sides[0].EndsWith('!'));
    }

    static void Close(List<Point> points, bool angle)
    {
        var first = points[0];
        var last = points[^1];
        if (last.Time >= first.Time + 1) return;
        var way = first.Value - last.Value;
        points.Add(first with { Time = first.Time + 1, Value = last.Value + (angle ? MathF.IEEERemainder(way, 360) : way) });
    }

    static Key Smooth(List<Point> points, int i, bool loops)
    {
        int end = points.Count - 1;
        var before = i > 0 ? Slope(points, i) : loops ? Slope(points, end) : 0;
        var after = i < end ? Slope(points, i + 1) : loops ? Slope(points, 1) : 0;
        if (points[i].Sharp) return new(points[i].Time, points[i].Value, before, after);
        var both = before * after <= 0 ? 0 : 2 * before * after / (before + after);   // flat at every peak
        return new(points[i].Time, points[i].Value, both, both);
    }

    static float Slope(List<Point> points, int to) =>
        to < points.Count ? (points[to].Value - points[to - 1].Value) / (points[to].Time - points[to - 1].Time) : 0;

    /// <summary>The same motion, later in the loop.</summary>
    public Curve Later(float by)
    {
        var turn = Keys[^1].Value - Keys[0].Value;
        var moved = Keys.SkipLast(1)
            .Select(key => key with { Time = key.Time + by })
            .Select(key => key.Time < 1 ? key : key with { Time = key.Time - 1, Value = key.Value - turn })
            .OrderBy(key => key.Time).ToList();
        moved.Add(moved[0] with { Time = moved[0].Time + 1, Value = moved[0].Value + turn });
        return new([.. moved], true);
    }

    /// <summary>The curve from 0 to the end of a clip of this length.</summary>
    public IEnumerable<Stretch> Stretches(float seconds)
    {
        var all = Keys.Zip(Keys.Skip(1), (a, b) => Stretch.Between(a, b, seconds)).ToList();
        if (m_Loops)
        {
            if (Keys[0].Time > 0) all.Insert(0, (all[^1] with { Start = all[^1].Start - seconds }).From(0));
            return all;
        }
        if (Keys[0].Time > 0 || all.Count == 0) all.Insert(0, new(0, Keys[0].Value, 0, 0, 0));
        if (Keys[^1].Time < 1 && Keys.Length > 1) all.Add(new(Keys[^1].Time * seconds, Keys[^1].Value, 0, 0, 0));
        return all;
    }

    public float At(float time)
    {
        if (m_Loops && time < Keys[0].Time) time++;
        int next = Array.FindIndex(Keys, key => key.Time > time);
        if (next <= 0) return Keys[next == 0 ? 0 : ^1].Value;
        var a = Keys[next - 1];
        var b = Keys[next];
        float span = b.Time - a.Time;
        float u = (time - a.Time) / span;
        float u2 = u * u;
        float u3 = u2 * u;
        return a.Value * (2 * u3 - 3 * u2 + 1) + b.Value * (3 * u2 - 2 * u3)
            + a.Out * span * (u3 - 2 * u2 + u) + b.In * span * (u3 - u2);
    }
}
