using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Tests;

public sealed class TimelineTests : GameTest
{
    static readonly Vector2 s_Way = new(10, 4);

    readonly Node m_Node;
    readonly List<int> m_FiredAt = [];

    public TimelineTests()
    {
        m_Node = new SceneObject("Dart").Add<Node>();
        m_Node.setAwake(true);
    }

    void Note() => m_FiredAt.Add(Clock.Frame);

    [Fact]
    public void ACallRepeatsItsTimesAndIsThenDropped()
    {
        m_Node.schedule(Actions.callFunc(Note, 0.2f, times: 3));
        m_Node.schedule(Actions.repeatUntil(Note, 0, () => true));
        Seconds(1);

        Assert.Equal([12, 24, 36], m_FiredAt);
        Assert.Equal(0, m_Node.EventCount);
    }

    [Fact]
    public void ARepeatedListPlaysItsMembersInTurnEachTime()
    {
        m_Node.schedule(Actions.repeatForever(Actions.delay(1), Actions.callFunc(Note, 0.5f)));
        Seconds(3.2f);

        Assert.Equal([90, 180], m_FiredAt);
    }

    [Theory]
    [InlineData("tween", 1)]
    [InlineData("dash", 1)]
    [InlineData("slide", 1)]
    [InlineData("move", 1)]
    [InlineData("shake", 0)]
    public void AMotionEndsAtRestWhereItShould(string kind, float share)
    {
        m_Node.schedule(kind switch
        {
            "tween" => Actions.tweenBy(s_Way, 1),
            "dash" => Actions.dashBy(s_Way, 1),
            "slide" => Actions.slideBy(s_Way, 1),
            "move" => Actions.moveBy(s_Way, 1, thenStop: true),
            _ => Actions.shake(s_Way, 1),
        });
        Seconds(0.5f);
        Assert.True(m_Node.Position.X > 2);

        Seconds(2);
        Assert.InRange(Vector2.Distance(s_Way * share, m_Node.Position), 0, 0.25f);
    }
}
