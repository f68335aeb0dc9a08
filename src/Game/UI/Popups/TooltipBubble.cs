using System.Numerics;

namespace Gildrun.UI;

/// <summary>A bubble that points at a control or a point: above it where there is room, else below, and always within the view.</summary>
[Requires(typeof(Rect))]
public sealed class TooltipBubble : Component
{
    const float EdgeGap = 5, TipGap = 16, TipInset = 34, TipReach = 5;

    [Child] SceneObject m_Tip = null!;

    Rect? m_Target;
    Area m_Aim;

    /// <summary>Follows a control; of any other object its place counts.</summary>
    public void PointAt(SceneObject target)
    {
        m_Target = target.Get<Rect>();
        Aim(target.Position);
    }

    public void PointAt(Vector2 point)
    {
        m_Target = null;
        Aim(point);
    }

    protected override void OnLateFrame() => AdjustPosition();

    void Aim(Vector2 point)
    {
        m_Aim = new Area(point, point);
        Layouts.Rebuild();
        AdjustPosition();
    }

    void AdjustPosition()
    {
        if (m_Target != null) m_Aim = m_Target.CanvasArea;
        var half = Object.GetOrAdd<Rect>().Size / 2;
        var room = Vector2.Max(Vector2.Zero, Canvas.ViewSize / 2 - half - new Vector2(EdgeGap));
        float above = m_Aim.Max.Y + TipGap + half.Y;
        bool fitsAbove = above <= room.Y;
        Position = Vector2.Clamp(new Vector2(m_Aim.Center.X, fitsAbove ? above : m_Aim.Min.Y - TipGap - half.Y), -room, room);

        float reach = MathF.Max(0, half.X - TipInset);
        float across = Math.Clamp(m_Aim.Center.X - Position.X, -reach, reach);
        m_Tip.LocalPosition = new Vector2(across, (half.Y + TipReach) * (fitsAbove ? -1 : 1));
        m_Tip.LocalRotation = fitsAbove ? 0 : 180;
    }
}
