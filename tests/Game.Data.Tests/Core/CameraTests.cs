/*
 * Checks that the camera fits its view to the window and that a shake leaves it where it belongs.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Tests;

public sealed class CameraTests : GameTest
{
    /// <summary>
    /// The first two windows keep the half width of 7.9746 * 1080 / 1920 = 4.486. The third is
    /// wider in shape, and that width would give a half height of only 5.98, so there the height
    /// decides.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 7.9746)]
    [InlineData(1080, 2400, 9.9683)]
    [InlineData(1536, 2048, 7.9875)]
    public void TheDesignedAreaStaysInViewWhenTheWindowChanges(int width, int height, double halfHeight)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Object.Add<FitCamera>();
        Screen.Resize(width, height);

        Assert.Equal(halfHeight, camera.HalfHeight, tolerance: 0.001);
    }

    [Fact]
    public void AShakeNeedsTheSettingOrForceAndEndsAtRest()
    {
        var rig = new SceneObject("Rig").Add<CameraControl>();
        rig.ShakeAxis = new SceneObject("Axis", rig.Object) { LocalPosition = Vector2.One };
        GameSetting.getInstance().SaveSetting_ShakeCam(false);
        rig.Shake(1, 10, 3);
        Assert.False(rig.IsShaking);

        rig.Shake(1, 10, 3, force: true);
        rig.Move(5, 0);
        Frames(2);
        // Shakes again in mid-shake: the rest position must remain the one from before the first
        // shake, not the displaced one of this moment.
        rig.Shake(1, 10, 3, force: true);
        Assert.NotEqual(Vector2.One, rig.ShakeAxis.LocalPosition);

        PlayUntil(() => !rig.Enabled);
        Assert.Equal((Vector2.One, new Vector2(5, 0)), (rig.ShakeAxis.LocalPosition, rig.Position));
    }
}
