using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>A beam between two points, with a glow at each end.</summary>
public sealed class LaserBeamController : Component
{
    [Child] Line beam = null!;
    [Child] SceneObject beamStart = null!;
    [Child] SceneObject beamEnd = null!;

    public void StartBeam(Vector2 start, Vector2 end)
    {
        Object.Show();
        beamStart.Position = start;
        beamEnd.Position = end;
        beam.Connect(start, end);
    }

    public void StopBeam() => Object.Hide();
}
