namespace Gildrun.Engine;

/// <summary>A row of equal signs of which the first few are lit, such as stars. Each is as large as the row is high.</summary>
public sealed class Rating : Graphic, IArranged
{
    const float Step = 1.06f;

    public Picture? Lit { get; set; }
    public Picture? Unlit { get; set; }

    /// <summary>How many are lit.</summary>
    public int Value { get; set; }

    public int Count
    {
        get;
        set
        {
            field = value;
            Layouts.Ask(this);
        }
    }

    void IArranged.Arrange() => Rect.SetContentSize(new Vector2(Rect.Height * Step * Count, 0));

    protected override void OnEnable()
    {
        base.OnEnable();
        Layouts.Ask(this);
    }

    protected override void Draw(Painter painter)
    {
        for (int i = 0; i < Count; i++)
        {
            var middle = Rect.Area.Center + new Vector2((i - (Count - 1) / 2f) * Rect.Height * Step, 0);
            var sign = i < Value ? Lit : Unlit;
            if (sign is not null) painter.Fit(sign, Area.Around(middle, new Vector2(Rect.Height)), Object.ToWorld, Color);
        }
    }
}
