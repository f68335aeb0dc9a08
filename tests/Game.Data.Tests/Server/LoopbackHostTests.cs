/*
 * Sends raw text over TCP to a LoopbackHost and checks the status line that comes back. The host
 * passes requests to the GameServer opened by ServerTest and listens on a port picked by FreePort.
 * Each test writes its bytes with Send, because HttpClient would not produce malformed or
 * unfinished requests, and compares the start of what Read returns. Leave stops the listener
 * before the base class closes the server behind it.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Gildrun.LocalServer;

namespace Gildrun.Tests;

/// <summary>What the server's own listener makes of requests that no sound client sends.</summary>
public sealed class LoopbackHostTests : ServerTest
{
    /// <summary>
    /// The head stops after the Host line without the blank line that would end it, so a test can
    /// append more headers or leave it unfinished.
    /// </summary>
    const string Post = "POST /v2/player/create_player HTTP/1.1\r\nHost: 127.0.0.1\r\n";

    readonly int m_Port = FreePort();
    readonly LoopbackHost m_Host;

    public LoopbackHostTests() => m_Host = new LoopbackHost(Server, m_Port);

    protected override void Leave()
    {
        m_Host.Dispose();
        base.Leave();
    }

    /// <summary>
    /// The answer may not wait for the rest of a body: the first case announces 900 bytes, sends 4
    /// and must still get its 404. The body {"uid":"ann"} is exactly 13 bytes long, so the last two
    /// cases are complete.
    /// </summary>
    [Theory]
    [InlineData("POST / HTTP/1.1\r\nHost: evil.example\r\nContent-Length: 900\r\n\r\nhalf", 404)]
    [InlineData("GET /time HTTP/1.1\r\nHost: 127.0.0.1.evil.example\r\n\r\n", 404)]
    [InlineData("GET /time HTTP/1.1\r\n\r\n", 400)]
    [InlineData("rubbish\r\n\r\n", 400)]
    [InlineData(Post + "no header\r\n\r\n", 400)]
    [InlineData(Post + "Transfer-Encoding: chunked\r\n\r\n2\r\n{}\r\n0\r\n\r\n", 411)]
    [InlineData(Post + "Content-Length: 9000000\r\n\r\n{", 413)]
    [InlineData(Post + "Content-Length: 13\r\n\r\n{\"uid\":\"ann\"}", 200)]
    [InlineData(Post + "Content-Length: 13\r\nExpect: 100-continue\r\n\r\n{\"uid\":\"ann\"}", 100)]
    public void ARequestIsJudgedBeforeItsEndHasCome(string request, int status)
    {
        using var client = Send(request);
        Assert.StartsWith($"HTTP/1.1 {status} ", Read(client));
    }

    [Fact]
    public void WhoNeverFinishesHoldsNobodyUp()
    {
        const string Foreign = "POST / HTTP/1.1\r\nHost: evil.example\r\nContent-Length: 900\r\n\r\nhalf";
        string[] halves = ["POST", Post, Post + "Content-Length: 900\r\n\r\nhalf", Foreign];
        // ToList opens all 80 connections now, 20 for each of the four beginnings. Left lazy, they
        // would be opened only after the complete request had been answered.
        var waiting = Enumerable.Range(0, 80).Select(number => Send(halves[number % halves.Length])).ToList();
        using var http = new HttpClient { Timeout = TimeSpan.FromSeconds(10) };
        Assert.Equal(HttpStatusCode.OK, http.Send(new HttpRequestMessage(HttpMethod.Get, $"{m_Host.Address}/bundles")).StatusCode);
        waiting.ForEach(client => client.Dispose());
    }

    /// <summary>After a machine's sleep, a server finds requests whose senders have sent newer ones since.</summary>
    [Fact]
    public void WhoHasGoneBeforeHisTurnIsNotServed()
    {
        const string Ann = Post + "Content-Length: 13\r\n\r\n{\"uid\":\"ann\"}";
        using ManualResetEventSlim hasBegun = new(), mayEnd = new();
        // The hook holds the first request inside the server until mayEnd is set. The event stays
        // set, so a later call would pass straight through.
        Server.Switches.Fault = _ =>
        {
            hasBegun.Set();
            mayEnd.Wait();
            return null;
        };
        using var served = Send(Ann);
        hasBegun.Wait();
        using var gone = Send(Ann);
        // Only the sending half is closed: the host can notice that the client has finished, while
        // the client can still receive the 408.
        gone.Shutdown(SocketShutdown.Send);
        mayEnd.Set();
        Assert.StartsWith("HTTP/1.1 200 ", Read(served));
        Assert.StartsWith("HTTP/1.1 408 ", Read(gone));
    }

    Socket Send(string request)
    {
        // The timeout turns a silent host into an exception instead of a test that hangs.
        var client = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 10_000 };
        client.Connect(IPAddress.Loopback, m_Port);
        client.Send(Encoding.UTF8.GetBytes(request));
        return client;
    }

    /// <summary>
    /// One Receive returns whatever has arrived first, which is why the Expect case sees the
    /// interim 100. A connection closed without an answer gives an empty text, and the caller's
    /// StartsWith fails.
    /// </summary>
    static string Read(Socket client)
    {
        byte[] answer = new byte[1000];
        return Encoding.UTF8.GetString(answer, 0, client.Receive(answer));
    }
}
