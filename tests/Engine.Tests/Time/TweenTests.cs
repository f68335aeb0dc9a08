namespace Gildrun.Tests.Time;

public class TweenTests : StageTest
{
    readonly SceneObject m_Thing;
    string m_Story = "";

    public TweenTests() => m_Thing = new SceneObject("Thing");

    [Fact]
    public void ASequencePlaysItsPartsFromWhereTheOnesBeforeLeftOff()
    {
        Tween.Sequence()
            .Append(m_Thing.MoveBy(new(2, 0), 1).Eased(Ease.Linear)).Join(m_Thing.RotateTo(720, 0.5f))
            .Pause(0.5f).Call(() => m_Story += "between ")
            .Append(m_Thing.MoveBy(new(0, 4), 1))
            .Then(() => m_Story += "end");
        Seconds(0.5f);
        Assert.Equal(1, m_Thing.Position.X, 0.01f);
        Assert.Equal(720, m_Thing.Rotation, 0.1f);

        Seconds(1.5f);
        Assert.Equal(3, m_Thing.Position.Y, 0.01f);
        Seconds(0.6f);
        Assert.Equal((new Vector2(2, 4), "between end"), (m_Thing.Position, m_Story));
    }

    [Fact]
    public void AFailingCallEndsNeitherItsSequenceNorTheCallsBesideIt()
    {
        Tween.Sequence()
            .Call(() => throw new InvalidOperationException("first"))
            .Append(m_Thing.MoveBy(new(2, 0), 0.1f))
            .Then(() => throw new InvalidOperationException("second"))
            .Then(() => m_Story = "end");
        Seconds(0.2f);

        Assert.Equal((new Vector2(2, 0), "end"), (m_Thing.Position, m_Story));
        ExpectError("first");
        ExpectError("second");
    }

    [Fact]
    public void ACallbackThatCompletesItsOwnSequenceRunsOnceAndMayStartAnother()
    {
        var sequence = Tween.Sequence();
        sequence.Pause(0.1f).Call(() =>
        {
            m_Story += "first ";
            sequence.Complete();
            m_Thing.ScaleTo(3, 0.1f);
        }).Append(m_Thing.MoveTo(Vector2.One, 5)).Call(() => m_Story += "second ").Then(() => m_Story += "end");
        Seconds(0.3f);
        Assert.Equal(("first second end", Vector2.One, new Vector2(3)), (m_Story, m_Thing.Position, m_Thing.LocalScale));
    }

    [Theory]
    [InlineData(false, 0.25f, 1)]
    [InlineData(true, 0.75f, 0)]
    public void LoopsRestartOrSwing(bool swing, float inSecondPass, float atEnd)
    {
        Tween.Sequence().Append(m_Thing.MoveTo(Vector2.UnitX, 1).Eased(Ease.Linear)).Looped(2, swing);
        Seconds(1.25f);
        Assert.Equal(inSecondPass, m_Thing.Position.X, 0.01f);
        Seconds(1);
        Assert.Equal(atEnd, m_Thing.Position.X);
    }

    [Fact]
    public void KillingRunsNoCallbackAndOnlyRealTimeTweensPlayInAPause()
    {
        m_Thing.MoveTo(Vector2.One, 0.1f).Named("walk").Then(() => m_Story += "walked");
        m_Thing.RotateTo(10, 0.1f).Looped().Then(() => m_Story += "turned");
        m_Thing.ScaleTo(2, 0.1f).InRealTime();
        Clock.Scale = 0;
        Seconds(0.2f);
        Tween.KillAll("walk");
        Tween.CompleteAll(m_Thing);
        Clock.Scale = 1;
        Seconds(0.2f);
        Assert.Equal(("", Vector2.Zero, 0f, new Vector2(2)), (m_Story, m_Thing.Position, m_Thing.Rotation, m_Thing.LocalScale));
    }
}
