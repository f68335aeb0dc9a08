namespace Gildrun.UI;

/// <summary>Has a sideways list come to rest on one of its items.</summary>
[Requires(typeof(ScrollView))]
public sealed class DynamicScrollView : Component
{
    const float SnapSeconds = 0.5f;

    /// <summary>Below this speed a fling snaps.</summary>
    public float minScrollSpeed = 150;

    public Action? m_OnStartScroll;

    /// <summary>Told the number of the item, from 1, when a snap has ended.</summary>
    public Action<int>? m_OnEndScroll;

    bool m_WasDragged;

    ScrollView View => Object.GetOrAdd<ScrollView>();

    int LastItem => Math.Max(0, (View.Content?.Object.Children.Count(item => item.ActiveSelf) ?? 0) - 1);

    public void ScrollToItem(int item)
    {
        m_WasDragged = false;
        m_OnStartScroll?.Invoke();
        View.GlideTo(View.Range * item / Math.Max(1, LastItem), SnapSeconds).Then(() => m_OnEndScroll?.Invoke(item + 1));
    }

    protected override void OnCreate() => View.DragStarted += () =>
    {
        m_WasDragged = true;
        m_OnStartScroll?.Invoke();
    };

    protected override void OnFrame()
    {
        if (!m_WasDragged || View.IsDragging || View.Velocity.Length() >= minScrollSpeed) return;
        ScrollToItem((int)MathF.Round(Maths.Clamp01(View.Normalized.X) * LastItem));
    }
}
