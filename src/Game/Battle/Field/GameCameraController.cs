/*
 * Holds the battle camera's properties in one object that is never replaced.
 */
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>The battle's camera.</summary>
public class GameCameraController : Component
{
    public CameraProperty m_CamProps { get; } = new();

    public void SetCameraProperties(CameraProperty cameraProperty, bool immediate) { }
}
