/*
 * Checks what surrounds a boss fight: the fence that clears props, the props and bosses that would
 * cover the hero, and the camera with its marker. The golem comes in through Enter and is put into
 * IdleBehavior by Start, so the tests can set positions themselves and then let time pass.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Data;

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

        // The lower bound of 1 also keeps the next check from passing on an empty list.
        Assert.InRange(Props.Count, 1, before - 1);
        Assert.All(Props, prop => Assert.True(Vector2.Distance(prop.Position, map.m_BossFence.m_CenterPos) > 5.5f));
    }

    [Fact]
    public void WhatStandsInFrontOfTheHeroGivesWay()
    {
        var prop = Props.Select(one => one.Object.GetInChildren<Prop>()).OfType<Prop>().MaxBy(one => one.Art?.Cutout.Colours?.Bounds.Max.Y);
        Assert.NotNull(prop);
        var golem = Enter(BossNameCode.act1_golem1);
        Start<IdleBehavior>(golem);
        golem.Position = prop.Position - new Vector2(0, 0.6f);
        golem.m_RigidBody.Simulated = false;

        // The hero is now 0.5 above the prop and the golem 0.6 below it, so both would cover him:
        // the prop must fade and the golem sort beneath him.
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

        Assert.Equal(isMarked, golem.Object.GetInChildren<EnemyPos>()?.IsPointing);
        // The lean has a limit: 1 to 2 units, whether the boss is 4 or 9 away.
        Assert.InRange(Scene.m_CameraController.Position.X - Hero.Position.X, 1, 2);

        golem.ForceDie();
        Seconds(4);
        Assert.Equal(Hero.Position.X, Scene.m_CameraController.Position.X, 0.2f);
    }

    static List<MapProp> Props => [.. SceneObject.FindAll<MapProp>().Where(prop => prop.IsLive)];
}
