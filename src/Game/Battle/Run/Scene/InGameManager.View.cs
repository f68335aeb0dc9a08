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

    /// <param name="disOffset">Taken off the view's width and height.</param>
    public static bool CheckPointInsideCamera(Vector2 point, float disOffset = 0) =>
        getInstance().m_Cam is { IsDestroyed: false } camera && camera.CheckPointInsideCamera(point, disOffset);

    /// <summary>A random point of the view.</summary>
    public static Vector2 GetPointInsideCamera() =>
        getInstance().m_Cam is { IsDestroyed: false } camera ? camera.GetPosInsideCamera() : Vector2.Zero;
}
