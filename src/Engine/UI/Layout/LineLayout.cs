namespace Gildrun.Engine;

/// <summary>Puts its children one after another; those with a <see cref="Rect.Grow"/> share the room that is left.</summary>
public abstract class LineLayout(Vector2 along, Anchor usualAlign) : Layout
{
    readonly Vector2 m_Across = Vector2.One - along;

    /// <summary>Where the children gather when there is room to spare.</summary>
    public Anchor Align { get; set => Change(ref field, value); } = usualAlign;

    /// <summary>Makes every child as high as the row, or as wide as the column.</summary>
    public bool Stretch { get; set => Change(ref field, value); }

    private protected override void Arrange(List<Rect> children)
    {
        float gap = Vector2.Dot(Gap, along), taken = gap * Math.Max(0, children.Count - 1), thickness = 0, growth = 0;
        bool hasLength = Vector2.Dot(Rect.FixedSize, along) > 0;
        foreach (var child in children)
        {
            growth += hasLength ? child.Grow : 0;
            taken += hasLength && child.Grow > 0 ? 0 : Vector2.Dot(child.OwnSize, along);
            thickness = MathF.Max(thickness, Vector2.Dot(child.OwnSize, m_Across));
        }
        Rect.SetContentSize(along * taken + m_Across * thickness + Padding.Both);

        var room = Rect.Size - Padding.Both;
        var before = ShareBefore(Align);
        float spare = Vector2.Dot(room, along) - taken;
        var pen = new Vector2(Padding.Left, Padding.Top) + (growth > 0 ? Vector2.Zero : along * before * spare);
        foreach (var child in children)
        {
            var imposed = Stretch ? m_Across * room : Vector2.Zero;
            child.Impose(hasLength && child.Grow > 0 ? imposed + along * (spare * child.Grow / growth) : imposed);
            child.At = pen + m_Across * before * (room - child.Size);
            pen += along * (child.Size + Gap);
        }
    }
}
