using System.Numerics;

namespace Gildrun.Meta.Testers;

/// <summary>A button that can be dragged anywhere, and then glides to the nearest edge of what it lies in.</summary>
[Requires(typeof(Rect))]
public sealed class DragableUI : Control, IPressHandler, IDragHandler
{
    const float SnapSeconds = 0.25f;

    bool m_IsDragged;
    Vector2 m_Share, m_ParentSize;

    public Action? m_OnClick { get; set; }

    Vector2 ParentSize => Object.Parent?.Get<Rect>()?.Size ?? Canvas.ViewSize;

    /// <summary>Where a button that was let go at that point belongs, both counted from the middle; a tie goes up and to the right.</summary>
    public static Vector2 AtNearestEdge(Vector2 point, Vector2 halfSize, Vector2 halfParent)
    {
        var reach = Vector2.Max(halfParent - halfSize, Vector2.Zero);
        var inside = Vector2.Clamp(point, -reach, reach);
        var toEdge = halfParent - Vector2.Abs(point);
        return toEdge.X < toEdge.Y
            ? inside with { X = point.X < 0 ? -reach.X : reach.X }
            : inside with { Y = point.Y < 0 ? -reach.Y : reach.Y };
    }

    public void OnDragStart()
    {
        m_IsDragged = true;
        Tween.KillAll(Object);
    }

    public void OnDrag(Vector2 way) => Object.LocalPosition += way;

    public void OnDragEnd()
    {
        m_IsDragged = false;
        UpdatePosition(immediately: false);
    }

    public void OnPointerClick()
    {
        if (!m_IsDragged) m_OnClick?.Invoke();
    }

    /// <summary>Sends it to the nearest edge; at once, it goes by its share of a window that may have changed.</summary>
    public void UpdatePosition(bool immediately)
    {
        m_ParentSize = ParentSize;
        var from = immediately ? m_Share * m_ParentSize : Object.LocalPosition;
        var place = AtNearestEdge(from, Rect.Size / 2, m_ParentSize / 2);
        m_Share = place / m_ParentSize;
        Tween.KillAll(Object);
        if (immediately) Object.LocalPosition = place;
        else Object.MoveLocalTo(place, SnapSeconds).InRealTime();
    }

    protected override void OnCreate() => m_Share = Object.LocalPosition / ParentSize;

    protected override void OnFrame()
    {
        if (!m_IsDragged && m_ParentSize != ParentSize) UpdatePosition(immediately: true);
    }
}
