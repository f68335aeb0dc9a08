/*
 * Checks what the bot perceives through Eyes and how Pilot steers on it. Each Eyes is one look at
 * the scene as it stands, so hazards must be placed and given frames before a look is taken. A
 * look may be handed an earlier one, from which it works out movement.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Enemies;
using Gildrun.Data;
using Gildrun.DevTools;

namespace Gildrun.Tests;

public sealed class BotSightTests : BattleTest
{
    public BotSightTests() => Disarm();

    [Theory]
    [InlineData("PoisonousSmoke")]
    [InlineData("SpikeTrap")]
    [InlineData("Chasm")]
    [InlineData("BugEggRed")]
    public void ItSeesAHazardOnTheScreenButNotBeyondItOrInTheDark(string kind)
    {
        var near = Hero.Position + new Vector2(2, 0);
        // At 5.3 below the hero this spot is still on the screen, but no longer seen once the
        // scene goes dark.
        var far = Hero.Position + new Vector2(0, -5.3f);
        var beyond = Hero.Position + new Vector2(12, 0);
        foreach (var place in new[] { near, far, beyond }) Put(kind, place);
        Frames(2);
        Assert.Equal((true, true, false), (SeesHazardAt(near), SeesHazardAt(far), SeesHazardAt(beyond)));

        Scene.DoScarecrowPoisonOn();
        Frames(2);
        Assert.Equal((true, false), (SeesHazardAt(near), SeesHazardAt(far)));
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(-0.2f)]
    public void ItLeavesALaneByTheNearerSide(float aside)
    {
        var boss = (BossController)Place(BossNameCode.act1_golem1, Hero.Position + new Vector2(aside, 4.5f));
        boss.m_Signs.ShowLane(boss.Position, seconds: 1);
        boss.m_Signs.PointLane(-Vector2.UnitY, length: 10, width: 1.4f);

        // Multiplying by the sign folds both cases into one: a lane 0.2 to the right asks for X
        // below -0.7, one to the left for X above 0.7.
        Assert.True(Pilot.Choose(Scene, new Eyes(Scene), Vector2.Zero, lag: 0.3f).X * MathF.Sign(aside) < -0.7f);
    }

    [Fact]
    public void TwoLooksShowItHowABeamTurns()
    {
        var beam = Template.Load("LaserStarfish")!.Instantiate(Hero.Position + new Vector2(0, 2));
        beam.Get<E_BulletController>()!.Enabled = false;
        var first = new Eyes(Scene);
        Seconds(0.5f);
        beam.Rotation = 15;

        Assert.Equal(0, Assert.Single(first.Hazards).Spin);
        // The beam turned 15 degrees within half a second, which makes 30 a second.
        Assert.Equal(30, Assert.Single(new Eyes(Scene, first).Hazards).Spin, 1.5f);
    }

    static bool SeesHazardAt(Vector2 place) => new Eyes(Scene).Hazards.Exists(hazard => hazard.Gap(place) < 0.3f);

    static void Put(string kind, Vector2 place)
    {
        var thing = Template.Load(kind)!.Instantiate(place);
        // Kinds without this component skip the call.
        thing.Get<E_PoisonousSmoke>()?.StartPoison(time: 5);
    }
}
