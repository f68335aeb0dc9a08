namespace Gildrun.Engine;

/// <summary>A layer over the world that draws all the drawables below it by itself; cameras leave those out.</summary>
public abstract class Overlay : Component
{
    static readonly List<Overlay> s_Shown = [];

    /// <summary>Higher lies on top; among equals the newer.</summary>
    public abstract int DrawOrder { get; }

    internal static void DrawAll(Painter painter, Vector2 pixels)
    {
        s_Shown.SortStable(static (a, b) => a.DrawOrder.CompareTo(b.DrawOrder));
        for (int i = 0; i < s_Shown.Count; i++)
        {
            painter.Begin(pixels);
            if (s_Shown[i].IsLive) s_Shown[i].Draw(painter);
        }
    }

    protected internal abstract void Draw(Painter painter);

    protected override void OnEnable() => s_Shown.Add(this);

    protected override void OnDisable() => s_Shown.Remove(this);

    [OnReset]
    static void Reset() => s_Shown.Clear();
}
