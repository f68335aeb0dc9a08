namespace Gildrun.Tests.Time;

public class RoutineTests : StageTest
{
    readonly Probe m_Probe;
    string m_Story = "";

    public RoutineTests() => m_Probe = Probe.Make();

    [Fact]
    public void WhileGameTimeStandsOnlyRealWaitsAndWaitsOfNoLengthEnd()
    {
        Clock.Scale = 0;
        m_Probe.Run(ITell("none ", Wait.Seconds(0)));
        m_Probe.Run(ITell("game ", Wait.Seconds(0.1f)));
        m_Probe.Run(ITell("real ", Wait.RealSeconds(0.1f)));
        Frames();
        Assert.Equal("none ", m_Story);
        Frames(5);
        Assert.Equal("none real ", m_Story);

        Clock.Scale = 1;
        Frames(6);
        Assert.Equal("none real game ", m_Story);
    }

    [Fact]
    public void HidingEndsRoutinesForGoodButNotNamedCalls()
    {
        m_Probe.After("Thaw", 0.05f, () => m_Story += "thawed");
        m_Probe.Run(ITwoStretches());
        Assert.Equal("A", m_Story);

        m_Probe.Hide();
        Assert.False(m_Probe.Run(ITwoStretches()).IsRunning);
        m_Probe.Show();
        Frames(5);
        Assert.Equal("Athawed", m_Story);
    }

    [Fact]
    public void WhatIsPendingEndsWithThePooledLifeUnlessItHasNoOwner()
    {
        m_Probe.After("Thaw", 0, () => m_Story += "named ");
        Later.Call(0, () => m_Story += "owned ", m_Probe.Object);
        Later.Call(0, () => m_Story += "shared ");
        m_Probe.Object.MoveTo(Vector2.One, 0.01f).Then(() => m_Story += "tween ");
        m_Probe.Object.Retire();
        m_Probe.Show();
        Frames(2);
        Assert.Equal("shared ", m_Story);
    }

    [Fact]
    public void InnerStepsRunInsideTheirRoutineAndARoutineMayStopItself()
    {
        Routine? routine = null;
        routine = m_Probe.Run(IOuter());
        Frames();
        Assert.Equal("ABC", m_Story);
        Frames(3);
        Assert.Equal("ABC", m_Story);

        IEnumerator<Wait> IOuter()
        {
            yield return Wait.For(ITwoStretches());
            routine!.Stop();
            m_Story += "C";
            yield return Wait.NextFrame;
            m_Story += "D";
        }
    }

    [Fact]
    public void AnAnswerContinuesItsWaiterInsideTheCallAndFallsBackWhenItsOwnerGoes()
    {
        var (given, orphaned) = (new Answer<string>(), new Answer<string>(m_Probe, "gone"));
        Listen().Forget();
        given.Give("yes ");
        given.Give("no ");
        Assert.Equal("yes ", m_Story);

        m_Probe.Object.Destroy();
        Frames();
        Assert.Equal("yes gone", m_Story);

        async Task Listen()
        {
            m_Story += await given;
            m_Story += await orphaned;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWorkersFailureWakesItsWaiterOnTheMainThread(bool inOrder)
    {
        Workers.InOrder = inOrder;
        Assert.True(Await(Work(), mostSeconds: 1e6f));

        static async Task<bool> Work()
        {
            try { await Workers.Run(() => throw new IOException()); }
            catch (IOException) { return MainThread.IsCurrent; }
            return false;
        }
    }

    IEnumerator<Wait> ITell(string words, Wait wait)
    {
        yield return wait;
        m_Story += words;
    }

    IEnumerator<Wait> ITwoStretches()
    {
        m_Story += "A";
        yield return Wait.NextFrame;
        m_Story += "B";
    }
}
