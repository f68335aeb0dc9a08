namespace Gildrun.Engine;

/// <summary>Something that a figure moves or switches, each frame after all clips have moved on.</summary>
public abstract class FigurePart : Component
{
    /// <summary>Unless one is given, the nearest figure on or above the object.</summary>
    public Figure? Figure
    {
        get => field ??= Object.GetInParent<Figure>();
        set;
    }

    internal bool IsStepped { get; set; }

    internal abstract void Follow();

    protected internal override IEnumerable<string> Check() =>
        Figure is null ? [$"{GetType().Name} has no figure"] : Figure.Data is { } data ? Check(data) : [];

    protected abstract IEnumerable<string> Check(FigureData data);

    protected override void OnEnable() => Animations.Add(this);
}
