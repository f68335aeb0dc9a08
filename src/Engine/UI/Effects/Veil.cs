namespace Gildrun.Engine;

/// <summary>Covers its rectangle with a colour, but for holes that follow other controls and let the pointer through.</summary>
public sealed class Veil : Graphic, IPointerFilter
{
    const float Rounding = 22;
    const int CornerSteps = 6;

    readonly List<Area> m_Holes = [];
    readonly List<float> m_Levels = [];

    public Veil() => Blocks = true;

    /// <summary>The controls that stay free; hidden and destroyed ones leave no hole.</summary>
    public List<Rect> Holes { get; set; } = [];

    /// <summary>How much larger than its control a hole is.</summary>
    public float Around { get; set; } = 10;

    /// <summary>Switched off, the holes are only to be looked through.</summary>
    public bool HolesTakePointer { get; set; } = true;

    bool IPointerFilter.LetsIn(Vector2 point)
    {
        foreach (var hole in Holes)
        {
            if (HolesTakePointer && hole.IsLive && hole.Contains(point)) return false;
        }
        return true;
    }

    // In strips from the bottom up, each of which is cut by the holes that cross it.
    protected override void Draw(Painter painter)
    {
        var whole = Rect.CanvasArea;
        FindHoles(whole);
        for (int i = 1; i < m_Levels.Count; i++)
        {
            var (low, high) = (m_Levels[i - 1], m_Levels[i]);
            var from = new Vector2(whole.Min.X);
            foreach (var hole in m_Holes)
            {
                if (high <= hole.Min.Y || low >= hole.Max.Y) continue;
                var inset = new Vector2(InsetAt(hole, low), InsetAt(hole, high));
                Strip(painter, low, high, from, Vector2.Max(from, new Vector2(hole.Min.X) + inset));
                from = Vector2.Max(from, new Vector2(hole.Max.X) - inset);
            }
            Strip(painter, low, high, from, Vector2.Max(from, new Vector2(whole.Max.X)));
        }
    }

    static float RadiusOf(in Area hole) => MathF.Min(Rounding, MathF.Min(hole.Width, hole.Height) / 2);

    static float InsetAt(in Area hole, float y)
    {
        float radius = RadiusOf(hole), beyond = Math.Clamp(radius - MathF.Min(y - hole.Min.Y, hole.Max.Y - y), 0, radius);
        return radius - MathF.Sqrt(radius * radius - beyond * beyond);
    }

    void FindHoles(in Area whole)
    {
        m_Holes.Clear();
        m_Levels.Clear();
        m_Levels.AddRange(whole.Min.Y, whole.Max.Y);
        foreach (var control in Holes)
        {
            if (!control.IsLive) continue;
            var hole = control.CanvasArea.Grown(Around);
            m_Holes.Add(hole);
            for (int step = 0; step <= CornerSteps; step++)
            {
                float rise = RadiusOf(hole) * (1 - Maths.Direction(90f * step / CornerSteps).X);
                m_Levels.AddRange(hole.Min.Y + rise, hole.Max.Y - rise);
            }
        }
        m_Holes.Sort(static (a, b) => a.Min.X.CompareTo(b.Min.X));
        m_Levels.Sort();
    }

    /// <summary>Each side holds its x at the low and at the high level.</summary>
    void Strip(Painter painter, float low, float high, Vector2 left, Vector2 right) => painter.Quad(
        Picture.White, Matrix3x2.Identity, new(new Vector2(left.X, low), default, Color), new(new Vector2(right.X, low), default, Color),
        new(new Vector2(right.Y, high), default, Color), new(new Vector2(left.Y, high), default, Color));
}
