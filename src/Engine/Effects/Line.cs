using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>A line through some points: plain, or a painted effect laid along it, such as a beam or a warning.</summary>
public sealed class Line : Animated
{
    const float PlainWidth = 0.06f;

    float m_Time;

    public Line() => Order = Orders.Effects;

    /// <summary>In world units around the object, or in the world itself.</summary>
    public List<Vector2> Points { get; set; } = [];

    /// <summary>Whether the points are points of the world, wherever the object is.</summary>
    public bool InWorldSpace { get; set; }

    /// <summary>In world units; unless given, thin, or as wide as its effect was painted.</summary>
    public float? Width { get; set; }

    /// <summary>The width at a plain line's last point, if that differs.</summary>
    public float? EndWidth { get; set; }

    /// <summary>The colour at a plain line's last point, if that differs.</summary>
    public Color? EndColor { get; set; }

    /// <summary>An animation that runs one world unit to the right; it starts anew each time that the line is shown.</summary>
    public EffectData? Effect
    {
        get;
        set
        {
            field = value;
            Order = Orders.ForEffect(value, Order);
        }
    }

    /// <summary>Whether the effect is stretched from point to point instead of repeated.</summary>
    public bool Stretches { get; set; }

    /// <summary>How fast a repeated effect runs towards the end, in world units a second.</summary>
    public float Scroll { get; set; }

    /// <summary>Makes it a straight line between two points of the world.</summary>
    public void Connect(Vector2 from, Vector2 to)
    {
        InWorldSpace = true;
        Points.Clear();
        Points.AddRange(from, to);
    }

    public override void Advance(float seconds) => m_Time += seconds;

    protected internal override IEnumerable<string> Check() =>
        Effect is { IsBurst: true } ? [$"{Effect} is a burst, not an animation"] : [];

    protected override void OnEnable()
    {
        base.OnEnable();
        m_Time = 0;
    }

    protected override void Draw(Painter painter)
    {
        var place = InWorldSpace ? Matrix3x2.Identity : DrawnPlace;
        if (Effect is { IsBurst: false })
        {
            for (int i = 1; i < Points.Count; i++) DrawPiece(painter, Effect.FrameAfter(m_Time), Points[i - 1], Points[i], place);
            return;
        }
        float width = Width ?? PlainWidth;
        new Strip(width, EndWidth ?? width, Color, EndColor ?? Color).Draw(painter, CollectionsMarshal.AsSpan(Points), place);
    }

    void DrawPiece(Painter painter, Picture picture, Vector2 from, Vector2 to, in Matrix3x2 place)
    {
        var part = new Area(new Vector2(0, picture.Bounds.Min.Y), new Vector2(Picture.UnitsPerWorldUnit, picture.Bounds.Max.Y));
        var painted = part.Transformed(Matrix3x2.CreateScale(1 / Picture.UnitsPerWorldUnit));
        float length = Vector2.Distance(from, to), widening = Width / painted.Height ?? 1;
        var way = (to - from).Normalized();
        var along = new Matrix3x2(way.X, way.Y, -way.Y * widening, way.X * widening, from.X, from.Y) * place;
        var piece = new Area(new Vector2(0, painted.Min.Y), new Vector2(length, painted.Max.Y));

        var tile = Stretches ? piece : Area.Around(painted.Center + new Vector2(Scroll * m_Time, 0), painted.Size);
        painter.Repeat(picture, part, piece, tile, along, Color);
    }
}
