using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>Lets the pointer drag its camera's view about, without ever showing what lies beyond two corners.</summary>
[Requires(typeof(Camera))]
public sealed class CameraTouchMove : Component
{
    public Vector2 bottomLeftLimit, topRightLimit;

    Vector2 m_Grabbed;

    protected override void OnFrame()
    {
        if (!Controls.PointerHeld || Get<Camera>() is not { } camera) return;

        var pointed = camera.ScreenToWorld(Controls.Pointer);
        if (Controls.PointerPressed) m_Grabbed = pointed;
        Position = new Area(bottomLeftLimit, topRightLimit).RoomFor(camera.View.Size).Clamp(Position + m_Grabbed - pointed);
    }
}
