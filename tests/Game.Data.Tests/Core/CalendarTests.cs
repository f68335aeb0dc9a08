/*
 * Checks that the game takes its day from the server when the device's clock is wrong, by
 * answering its requests with a time one day behind the device and counting them.
 */
using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Tests;

public sealed class CalendarTests : GameTest
{
    static readonly DateTime s_ServerNow = Noon.AddDays(-1);

    int m_Requests;
    /// <summary>
    /// Milliseconds since 1970 as text, so that a test can also put something unreadable in its
    /// place.
    /// </summary>
    string m_Stamp = $"{(s_ServerNow - DateTime.UnixEpoch).TotalMilliseconds}";

    public CalendarTests()
    {
        // Brings the server inside up first, since it sets itself as the handler and would
        // otherwise replace the one below.
        _ = ServerLink.Current;
        Http.Handler = _ =>
        {
            m_Requests++;
            return new HttpResponse(200, Json.Write(new { success = 1, data = new { timestamp = m_Stamp } }));
        };
    }

    static (bool isServerTime, DateTime time) Now => MyTimeManager.getInstance().GetTimeNow();

    [Fact]
    public void ADeviceThatIsSetAheadGetsTheServersDayAlsoWhileItComesBack()
    {
        // Reading the time is also what sends the request, so the first reading still has the
        // device's time.
        Assert.False(Now.isServerTime);
        PlayUntil(() => Now.isServerTime);
        Assert.Equal((s_ServerNow.Date, 1), (Now.time.Date, m_Requests));

        Platform.SetBackground(true);
        Platform.SetBackground(false);
        // After the return the time is unconfirmed again, but the day must not jump ahead to the
        // device's meanwhile.
        Assert.Equal((false, s_ServerNow.Date), (Now.isServerTime, Now.time.Date));
        PlayUntil(() => Now.isServerTime);
        Assert.Equal(s_ServerNow.Date, Now.time.Date);
    }

    [Fact]
    public void AnAnswerThatWasAskedForBeforeTheGameWasAwayIsAskedForAgain()
    {
        Assert.False(Now.isServerTime);
        Platform.SetBackground(true);
        Platform.SetBackground(false);
        PlayUntil(() => Now.isServerTime);

        Assert.Equal(2, m_Requests);
    }

    /// <summary>
    /// "soon" is no number, and 1e300 is one but far beyond what a DateTime can hold. Both must end
    /// as a failed answer, with one request over 300 readings.
    /// </summary>
    [Theory]
    [InlineData("soon")]
    [InlineData("1e300")]
    public void ABadAnswerIsAFailureAndIsNotAskedForAgainEachFrame(string stamp)
    {
        m_Stamp = stamp;
        bool? answered = null;
        MyTimeManager.getInstance().LoadServerTime((ok, _) => answered = ok);
        for (int frame = 0; frame < 300; frame++)
        {
            Assert.False(Now.isServerTime);
            Frames();
        }

        Assert.Equal((false, 1), (answered, m_Requests));
    }
}
