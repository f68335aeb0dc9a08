using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field.Drops;

/// <summary>Points from the edge of the view at something precious that lies outside it.</summary>
public sealed class ItemDropNavigation : Component
{
    /// <summary>How far inside the edges it stays. At the top it keeps below the interface, too.</summary>
    public float m_Delta = 0.8f, TopDelta = 2.8f;

    /// <summary>What it points at; left out, its parent.</summary>
    public SceneObject? m_Host;

    [Child] SceneObject m_Pointer = null!;
    [Child] SceneObject m_ArrowRoot = null!;
    [Child] WorldText? m_DistanceText = null;

    protected override void OnLateFrame()
    {
        if ((m_Host ?? Object.Parent) is not { } host || InGameManager.Battle?.m_CameraController is not { } camera) return;
        m_Pointer.SetActive(!camera.CheckPointInsideCamera(host.Position));
        if (!m_Pointer.Active) return;

        var way = host.Position - (InGameManager.Hero?.Position ?? camera.Position);
        var border = new Area(camera.View.Min + new Vector2(m_Delta), camera.View.Max - new Vector2(m_Delta, TopDelta));
        m_Pointer.Position = border.Clamp(host.Position);
        m_ArrowRoot.Rotation = way.Angle();
        m_DistanceText?.SetNumber((long)MathF.Round(way.Length()), after: "m");
    }
}
