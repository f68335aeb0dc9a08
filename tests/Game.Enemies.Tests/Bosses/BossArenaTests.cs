/*
 * Plays short scenes with the hero, a boss fence, props and a golem, and checks movement, drawing
 * and the camera. A test places its figures by hand, lets game time pass with Seconds, and then
 * looks at where things are and how they are drawn. The waits matter, since fading, the camera and
 * damage need time to take effect.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.DevTools;

namespace Gildrun.Tests;

/// <summary>A boss fight can be seen, and its floor is free.</summary>
public class BossArenaTests : BossTest
{
    [Fact]
    public void PropsLeaveTheFenceAndStayOutsideIt()
    {
        var map = Scene.m_MissionController.m_MapController;
        int before = Props.Count;

        BossFight.RaiseFence(map);

        // At least one prop has to remain, or the check of distances below would pass on an empty
        // list.
        Assert.InRange(Props.Count, 1, before - 1);
        Assert.All(Props, prop => Assert.True(Vector2.Distance(prop.Position, map.m_BossFence.m_CenterPos) > 5.5f));
    }

    /// <summary>
    /// The first number is the hero's place on the circle, the second how far the stick is turned
    /// from straight outward.
    /// </summary>
    [Theory]
    [InlineData(0, 30)]
    [InlineData(0, -45)]
    [InlineData(90, 45)]
    [InlineData(200, 30)]
    public void WhoLeansAgainstTheFenceIsHurtAndGetsAlongIt(float angle, float aslant)
    {
        var fence = RaiseFence();
        Hero.Position = fence.m_CenterPos + Maths.Direction(angle) * (fence.m_CircularRadius - 1);
        Seconds(2.5f);

        Controls.Stick = Maths.Direction(angle + aslant);
        Seconds(1.5f);

        // Multiplying by the sign makes progress positive on either side: at -45, a move from 0 to
        // -20 degrees counts as 20.
        float way = Maths.DeltaAngle(angle, (Hero.Position - fence.m_CenterPos).Angle()) * MathF.Sign(aslant);
        Assert.True(way > 12, $"He has come {way} degrees far");
        Assert.True(Hero.m_HeroDataCurrent.m_HP < HeroHealth);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(80)]
    [InlineData(225)]
    public void TheBotLeavesAFenceThatItRunsInto(float angle)
    {
        var fence = RaiseFence();
        var outward = Maths.Direction(angle);
        Hero.Position = fence.m_CenterPos + outward * (fence.m_CircularRadius - 0.6f);
        Seconds(1);

        // The bot is given outward as its habit, so it has to break with it. A negative dot
        // product means that it turns inward.
        var way = Pilot.Choose(Scene, new Eyes(Scene), habit: outward, lag: 0.3f);

        Assert.True(Vector2.Dot(way, outward) < 0, $"It goes on by {way}");
    }

    [Fact]
    public void WhatStandsInFrontOfTheHeroGivesWay()
    {
        // The prop with the highest art is chosen, so that it covers a hero who stands half a unit
        // behind it.
        var prop = Props.Select(one => one.Object.GetInChildren<Prop>()).OfType<Prop>().MaxBy(one => one.Art?.Cutout.Colours?.Bounds.Max.Y);
        Assert.NotNull(prop);
        var golem = Enter(BossNameCode.act1_golem1);
        Start<IdleBehavior>(golem);
        golem.Position = prop.Position - new Vector2(0, 0.6f);
        // Takes the golem out of the physics, so that it stays where it was put, close to the
        // prop.
        golem.m_RigidBody.Simulated = false;

        Hero.Position = prop.Position + new Vector2(0, 0.5f);
        Seconds(0.3f);
        Assert.True(prop.Opacity < 0.5f && golem.m_SkeletonAnim.Order < Hero.m_SkeletonAnim.Order);

        Hero.Position = prop.Position - new Vector2(0, 2);
        Seconds(0.3f);
        Assert.Equal(1, prop.Opacity);
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(9, true)]
    public void TheViewLeansTowardsABossAndAMarkerShowsOneThatIsStillOutside(float distance, bool isMarked)
    {
        var golem = Enter(BossNameCode.act1_golem1);
        Start<IdleBehavior>(golem);
        Scene.AddBoss(golem);
        golem.Position = Hero.Position + new Vector2(distance, 0);
        Seconds(3);

        // A missing marker gives null, which equals neither value, so the marker must exist even
        // where it does not point.
        Assert.Equal(isMarked, golem.Object.GetInChildren<EnemyPos>()?.IsPointing);
        Assert.InRange(Scene.m_CameraController.Position.X - Hero.Position.X, 1, 2);

        golem.ForceDie();
        Seconds(4);
        Assert.Equal(Hero.Position.X, Scene.m_CameraController.Position.X, 0.2f);
    }

    /// <summary>
    /// Searched anew at each use, so a count taken after a change leaves out the props that are no
    /// longer live.
    /// </summary>
    static List<MapProp> Props => [.. SceneObject.FindAll<MapProp>().Where(prop => prop.IsLive)];
}
