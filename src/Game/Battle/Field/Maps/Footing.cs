using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>Where on the battlefield something can stand that the hero must be able to reach.</summary>
public static class Footing
{
    const Layer Obstacles = Layer.Ground | Layer.PhysicsObject | Layer.ShootableObject;

    public static MapControllerGenerate? Map =>
        InGameManager.Battle is { } battle && battle.m_MissionController != null ? battle.m_MissionController.m_MapController : null;

    /// <summary>The fence, while it shuts the hero in with a boss.</summary>
    public static BossFence? RaisedFence => Map is { m_BossFence: { Object.ActiveSelf: true } fence } ? fence : null;

    public static bool IsFencedOut(Vector2 point) => RaisedFence is { } fence && !fence.Encloses(point);

    /// <summary>Whether a point is on the hero's side of walls and fence, with so much room to every prop and wall.</summary>
    public static bool IsFree(Vector2 point, float room) =>
        Map is { } map && map.KeepInside(point, room) == point && RaisedFence?.Encloses(point, -room) != false
        && Physics.OverlapCircle(point, room, Obstacles, most: 1).Count == 0;
}
