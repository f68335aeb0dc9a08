using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Run;

// The camera's view, and shaking it and the player's hands.
public sealed partial class InGameManager
{
    /// <summary>A running shake is never restarted. Unless forced, only if the player has shaking on.</summary>
    public static void ShakeCam(float intensity, int shakes, float speed, bool force = false)
    {
        var camera = getInstance().m_Cam;
        if (camera == null || camera.Object.GetInChildren<CameraControl>() is not { IsShaking: false } shaker) return;
        shaker.Shake(intensity, speed, shakes, force);
    }

    public static void ShakeCamSmall() => ShakeCam(0.2f, 4, 5);

    /// <summary>The shake of a blast or a heavy hit.</summary>
    public static void ShakeCamBig() => ShakeCam(0.35f, 8, 9);

    /// <summary>Rumbles the pad, if the player has that on.</summary>
    public static void VibrateDevice(float seconds)
    {
        if (GameSetting.getInstance().VIBRATION) Controls.Rumble(seconds);
    }

    /// <summary>Whether a point is in view, and at least so far from its edges.</summary>
    public static bool CheckPointInsideCamera(Vector2 point, float disOffset = 0) =>
        Camera.Main is { } camera && camera.View.Grown(-disOffset).Contains(point);

    /// <summary>A random point of the view.</summary>
    public static Vector2 GetPointInsideCamera() => Camera.Main?.RandomPoint() ?? Vector2.Zero;
}
