using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>Points from the edge of the view at something that is outside it.</summary>
public abstract class EdgeMarker : Component
{
    // The upper right corner, where the big magnet would hide it, in widths of the view.
    const float CornerWidth = 0.2f, CornerHeight = 0.52f;

    // The middle of the lower edge, where what helps in need comes up, in heights of the view.
    const float FootWidth = 0.3f, FootHeight = 0.19f;

    /// <summary>How far inside the edges it stays. At the top it keeps below the interface, too.</summary>
    public float m_Delta = 0.8f, TopDelta = 2.8f;

    [Child] SceneObject m_Pointer = null!;
    [Child] SceneObject m_ArrowRoot = null!;
    [Child] WorldText? m_DistanceText = null;

    public bool IsPointing => m_Pointer.Active;

    /// <summary>Where it points; null while there is nothing to point at.</summary>
    protected abstract Vector2? Target { get; }

    protected override void OnLateFrame()
    {
        if (Target is not { } target || Camera.Main?.View is not { } view || view.Contains(target))
        {
            m_Pointer.Hide();
            return;
        }
        m_Pointer.Show();
        m_Pointer.Position = PlaceFor(target, view);
        m_ArrowRoot.Rotation = (target - m_Pointer.Position).Angle();
        m_DistanceText?.SetNumber((long)MathF.Round(Vector2.Distance(target, InGameManager.Hero?.Position ?? view.Center)), after: "m");
    }

    Vector2 PlaceFor(Vector2 target, Area view)
    {
        var place = new Area(view.Min + new Vector2(m_Delta), view.Max - new Vector2(m_Delta, TopDelta)).Clamp(target);
        if (place.X > view.Max.X - CornerWidth * view.Width) place.Y = MathF.Min(place.Y, view.Max.Y - CornerHeight * view.Width);
        bool isAtFoot = MathF.Abs(place.X - view.Center.X) < FootWidth / 2 * view.Height;
        if (isAtFoot) place.Y = MathF.Max(place.Y, view.Min.Y + FootHeight * view.Height);
        return place;
    }
}
