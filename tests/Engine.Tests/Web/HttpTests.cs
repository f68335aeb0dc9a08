/*
 * Sends one request to a stubbed handler with the game clock stopped, and checks in real time when
 * it ends and whether a response comes back.
 */
namespace Gildrun.Tests.Web;

public sealed class HttpTests : StageTest
{
    [Theory]
    [InlineData(0, 10, true, true, 0.1f)]
    [InlineData(3, 10, true, true, 3.1f)]
    [InlineData(7, 10, true, false, 5.1f)]
    [InlineData(float.PositiveInfinity, 10, true, false, 5.1f)]
    [InlineData(0, Http.LargestResponse + 1, true, false, 0.1f)]
    [InlineData(0, 10, false, false, 0.1f)]
    public void ARequestEndsInTimeWithAResponseOrWithNone(float delay, int size, bool reachable, bool answered, float endsBy)
    {
        Clock.Scale = 0;
        Platform.Reachable = reachable;
        Http.Handler = _ => new HttpResponse(200, new byte[size]) { Delay = delay };

        var sending = Http.Send(new HttpRequest("https://example.invalid/") { TimeOut = 5 });
        Assert.False(sending.IsCompleted);
        Await(sending);

        // The window has two sides: a delay of 7 must end between 4.95 and 5.1, at the timeout.
        Assert.InRange(Clock.RealTime, endsBy - 0.15f, endsBy);
        Assert.Equal(answered, Await(sending) is not null);
    }

}
