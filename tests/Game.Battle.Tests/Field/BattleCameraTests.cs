/*
 * Checks the battle camera through View, which reads the controller from the current scene: limits
 * of its width, zoom speed, window shapes, dead zone and locked axes. Properties are set first and
 * the result is read after enough time for the camera to settle.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;

namespace Gildrun.Tests;

public sealed class BattleCameraTests : BattleTest
{
    static GameCameraController View => Scene.m_CameraController;

    [Theory]
    [InlineData(50, 42)]
    [InlineData(1, 2)]
    public void AWidthIsHeldWithinItsLimits(float asked, float shown)
    {
        View.SetCameraProperties(new() { m_CameraWidth = asked }, immediate: true);
        Assert.Equal(shown, View.m_MainCamera.View.Width, 0.01f);
    }

    [Fact]
    public void AZoomTakesRealTimeAlsoInSlowMotion()
    {
        View.SetCameraSize(6.5f, 0);
        View.SetCameraProperties(new() { m_CameraWidth = 9 }, immediate: false, zoomSpeed: 0.5f);
        InGameManager.DoSlowMotionStart();
        // Four seconds at 0.5 a second lead from 6.5 to 8.5. Slowed game time would leave the zoom
        // far behind.
        Seconds(4);
        Assert.Equal(8.5f, View.m_WidthToView, 0.02f);
        // Two more seconds would reach 9.5, so this also shows that the zoom stops at its target.
        Seconds(2);
        Assert.Equal(9, View.m_WidthToView, 0.01f);
    }

    [Fact]
    public void ATallWindowKeepsTheWidthAndAWideOneTheHeight()
    {
        var (width, height) = (View.m_WidthToView, View.m_HeightToView);
        Screen.Resize(600, 1400);
        Assert.Equal(width, View.m_WidthToView, 0.01f);
        Screen.Resize(1600, 900);
        Assert.Equal(height, View.m_HeightToView, 0.01f);
        Assert.Equal(View.m_MainCamera.View.Width, View.m_WidthToView, 0.01f);
    }

    [Fact]
    public void ItRestsInItsDeadZoneAndFollowsOnceTheHeroLeavesIt()
    {
        View.SetCameraProperties(new() { m_CameraWidth = 6.5f, m_DeltaX = 0.5f, m_DeltaY = 0.5f }, immediate: true);
        Seconds(0.2f);
        Hero.Position = new Vector2(1, 0);
        Seconds(1);
        Assert.Equal(0, View.Position.X);

        Hero.Position = new Vector2(2, 0);
        Seconds(2);
        // Once outside the zone, the hero is centred again, not merely brought back to its edge.
        Assert.Equal(Hero.Position.X, View.Position.X, 0.02f);
    }

    [Fact]
    public void ALockedViewKeepsTheHeroIn()
    {
        View.m_CameraFollow.m_LockX = true;
        View.SetupCameraProps();
        Controls.Stick = Vector2.UnitX;
        Seconds(5);
        Assert.Equal(0, View.Position.X, 0.01f);
        // The view cannot follow, so five seconds of walking must end at its right edge, at most
        // 0.5 inside.
        Assert.InRange(Hero.Position.X, View.View.Max.X - 0.5f, View.View.Max.X);
    }
}
