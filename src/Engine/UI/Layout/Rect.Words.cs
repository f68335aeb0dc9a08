namespace Gildrun.Engine;

// The shorter ways to say where a control lies, as templates use them.
public sealed partial class Rect
{
    [NotCopied]
    public Vector2 Size
    {
        get => Area.Size;
        set => GivenSize = value;
    }

    [NotCopied]
    public float Width
    {
        get => Area.Width;
        set => GivenSize = GivenSize with { X = value };
    }

    [NotCopied]
    public float Height
    {
        get => Area.Height;
        set => GivenSize = GivenSize with { Y = value };
    }

    [NotCopied]
    public float X
    {
        get => Offset.X;
        set => Offset = Offset with { X = value };
    }

    [NotCopied]
    public float Y
    {
        get => Offset.Y;
        set => Offset = Offset with { Y = value };
    }

    /// <summary>Places the upper left corner, counted from the parent's with y going down.</summary>
    public Vector2 At { set => HangFromUpperLeft(value, byCorner: true); }

    /// <summary>Places the pivot, which is usually the middle, counted from the parent's upper left corner with y going down.</summary>
    public Vector2 Mid { set => HangFromUpperLeft(value, byCorner: false); }

    public Anchor Anchor
    {
        set
        {
            var shares = value.Shares();
            AnchorMin = shares.Min;
            AnchorMax = shares.Max;
            HangsByCorner = false;
            if (value == Anchor.View) Wide = Tall = true;

            // What fills a side lies inside it.
            if (value is Anchor.FillTop or Anchor.FillBottom or Anchor.FillLeft or Anchor.FillRight) Pivot = shares.Center;
        }
    }

    /// <summary>Makes it cover its parent.</summary>
    public void Stretch()
    {
        Anchor = Anchor.Fill;
        Margin = default;
        Offset = Vector2.Zero;
    }

    void HangFromUpperLeft(Vector2 point, bool byCorner)
    {
        AnchorMin = s_UpperLeft;
        AnchorMax = s_UpperLeft;
        HangsByCorner = byCorner;
        Offset = new Vector2(point.X, -point.Y);
    }
}
