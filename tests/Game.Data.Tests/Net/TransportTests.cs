/*
 * Puts a function in place of the HTTP transport that records each request and returns the reply
 * set by the test. The tests call the API, let frames pass or await the answer, and then compare
 * either the parsed result or the recorded requests. Where the server's address matters,
 * UseAddress writes it to the settings file before the first request.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>What goes over the wire, and what is made of the answers, against a server that says what the test tells it.</summary>
public sealed class TransportTests : GameTest
{
    readonly List<HttpRequest> m_Sent = [];
    /// <summary>
    /// Stays null in tests that look only at what is sent.
    /// </summary>
    HttpResponse? m_Reply;

    /// <summary>
    /// The handler reads m_Reply when a request comes, so a test may set it after construction.
    /// </summary>
    public TransportTests() => Http.Handler = request =>
    {
        m_Sent.Add(request);
        return m_Reply;
    };

    /// <summary>
    /// Only success 1 is ok, and its error_code is then reported as 0, even where the body says 7.
    /// A refusal keeps the server's code, such as 32. Status 500 or an unreadable body gives -1 and
    /// no response at all. A field of the wrong type, like "much", spoils neither the answer nor
    /// its two opponents, and missing or null data counts as an empty list.
    /// </summary>
    [Theory]
    [InlineData(200, """{"success":1,"error_code":7}""", true, 0, 0)]
    [InlineData(201, """{"success":1,"data":null}""", true, 0, 0)]
    [InlineData(304, """{"success":1,"gold_need":"much","data":[{"level":3},{}]}""", true, 0, 2)]
    [InlineData(200, """{"success":0,"error_code":32}""", false, 32, 0)]
    [InlineData(200, """{"success":2}""", false, 0, 0)]
    [InlineData(500, """{"success":0,"error_code":2}""", false, -1, null)]
    [InlineData(200, """{"success":1,"data":[{"lev""", false, -1, null)]
    [InlineData(200, "<html></html>", false, -1, null)]
    [InlineData(200, "null", false, -1, null)]
    [InlineData(200, "", false, -1, null)]
    public void AnAnswerIsASuccessARefusalOrNone(int status, string body, bool ok, int code, int? opponents)
    {
        UseAddress("https://far.example/");
        m_Reply = new HttpResponse(status, body);

        var answer = Await(APIHelper.ArenaGetListCompetitor());
        Assert.Equal((ok, code, opponents), (answer.ok, answer.errorCode, answer.response?.data.Count));
    }

    /// <summary>
    /// Stricter than the game's own API: 201 fails here although the body could be read.
    /// </summary>
    [Theory]
    [InlineData(200, "[3,4]", "3 4")]
    [InlineData(201, "[3,4]", "failed")]
    [InlineData(200, "<html>", "failed")]
    public void AnyAddressCanBeReadOnce(int status, string body, string outcome)
    {
        m_Reply = new HttpResponse(status, body);
        List<string> heard = [];
        HttpUtils.Get<int[]>("https://far.example/list", list => heard.Add(string.Join(' ', list)), () => heard.Add("failed")).Forget();
        Frames(3);
        // Exactly one entry, so one callback was called, once, and the other not at all.
        Assert.Equal([outcome], heard);
    }

    [Fact]
    public void RequestsCarryTheirQueryHeadersAndDigest()
    {
        UseAddress("https://far.example/");
        // The characters | and & show where the token is escaped: in the URL it becomes
        // id%7Ca%26b%7Cc, in the header it stays as it is.
        APIHelper.SetPlayerToken("id|a&b|c");
        APIHelper.RequestDate(null);
        APIService.V2_GetRefList(null);
        APIHelper.SearchFriend("Zoë & co", pageSize: 20, page: 2, null);
        // The hour is dropped and not rounded: 23:00 on 5 March is sent as 2024-03-05.
        APIHelper.GetSeasonEventRank("coin", new DateTime(2024, 3, 5, 23, 0, 0), new DateTime(2024, 11, 25), null);
        APIHelper.PlayerLeaveClan(12, null);
        Frames(3);

        // The address ends in a slash, yet each URL has just one between host and path.
        Assert.Equal(
        [
            "GET /v2/info",
            "GET /v2/number-of-referred-success?",
            "GET /friend/search?token=id%7Ca%26b%7Cc&text=Zo%C3%AB+%26+co&page=2&pageSize=20",
            "GET /ranking-event/ranking-season-event?token=id%7Ca%26b%7Cc&type=coin&from=2024-03-05&to=2024-11-25",
            "POST /clan/leave-clan?token=id%7Ca%26b%7Cc&clanId=12",
        ], m_Sent.Select(request => $"{request.Method} {request.Url.Replace("https://far.example", "")}"));
        Assert.Equal(
        [
            ("Content-Type", "application/json; charset=utf-8"), ("hash", "d41d8cd98f00b204e9800998ecf8427e"),
            ("token", "id|a&b|c"), ("_ql_platform", "android"), ("_ql_version", "53"),
        ], m_Sent[^1].Headers);
    }

    [Fact]
    public void TheTokenOutlivesACrashAndNeverReachesTheLogOrAnOpenLine()
    {
        APIHelper.SetPlayerToken("id|secret|more");
        Crash();
        Assert.False(APIHelper.IsLoggedIn());
        // After the crash the token is still known though nobody is logged in, and the player's id
        // is its part before the first |.
        Assert.Equal(("id|secret|more", "id"), (APIHelper.GetPlayerToken(), DBHelper.GetPlayerId()));

        UseAddress("http://far.example");
        Constants.TEST_MODE = Constants.SHOW_LOG = true;
        List<string> lines = [];
        void Collect(LogLevel _, string line) => lines.Add(line);
        Log.Written += Collect;
        Assert.True(Await(APIService.Awaited<LoginResponse>(APIHelper.LoginDevice)).ok);
        // The event is static, so a handler left on it would go on collecting from later tests.
        Log.Written -= Collect;

        ExpectError("neither https nor on this machine");
        // Proves that the request was logged at all; otherwise the next check would pass on an
        // empty log.
        Assert.Contains(lines, line => line.Contains("login_device"));
        Assert.DoesNotContain(lines, line => line.Contains("secret"));
    }

    /// <summary>
    /// The callback comes in each case, with an empty code when the status is 500 or the body is no
    /// JSON, even if the failed reply names a country.
    /// </summary>
    [Theory]
    [InlineData(200, """{"countryCode":"PT"}""", "PT")]
    [InlineData(500, """{"countryCode":"PT"}""", "")]
    [InlineData(200, "Too many requests", "")]
    public void TheCountryIsAskedWithoutTheToken(int status, string body, string expected)
    {
        UseAddress("https://far.example");
        m_Reply = new HttpResponse(status, body);
        var country = new Answer<string>();
        APIHelper.RequestCountry(code => country.Give(code));

        Assert.Equal(expected, Await(country.Task));
        Assert.Empty(m_Sent.Single().Headers);
    }

    static void UseAddress(string address) =>
        File.WriteAllText(Path.Combine(Folders.Data, ServerSettings.FileName), Json.Write(new { Address = address }));
}
