namespace Gildrun.Engine;

/// <summary>Puts its children into equal cells, row by row.</summary>
public sealed class Grid : Layout
{
    /// <summary>The size of every child; without one, that of the first.</summary>
    public Vector2 Cell { get; set => Change(ref field, value); }

    /// <summary>0 takes as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    public Anchor Align { get; set => Change(ref field, value); } = Anchor.Top;

    /// <summary>Aligns a row that is not full by itself, as a handful of rewards wants it.</summary>
    public bool AlignRows { get; set => Change(ref field, value); }

    private protected override void Arrange(List<Rect> children)
    {
        var step = (Cell == Vector2.Zero && children.Count > 0 ? children[0].OwnSize : Cell) + Gap;
        int fitting = Rect.FixedSize.X > 0 ? (int)((Rect.Width - Padding.Both.X + Gap.X + 0.5f) / MathF.Max(1, step.X)) : children.Count;
        int columns = Math.Max(1, Columns > 0 ? Columns : fitting);
        var block = Vector2.Max(Vector2.Zero, step * new Vector2(columns, (children.Count + columns - 1) / columns) - Gap);
        Rect.SetContentSize(block + Padding.Both);

        var before = ShareBefore(Align);
        var corner = new Vector2(Padding.Left, Padding.Top) + before * (Rect.Size - Padding.Both - block);
        for (int index = 0; index < children.Count; index++)
        {
            var (row, column) = Math.DivRem(index, columns);
            int missing = AlignRows ? Math.Max(0, (row + 1) * columns - children.Count) : 0;
            children[index].Place(corner + step * new Vector2(column + missing * before.X, row), Cell);
        }
    }
}
