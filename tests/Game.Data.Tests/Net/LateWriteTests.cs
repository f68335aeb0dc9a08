using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>What a player has won goes on to the server when its tries had no answer, and counts once.</summary>
public sealed class LateWriteTests : SyncTest
{
    static readonly DateTime s_Friday = Calendar.SeasonOf(160, 7).Start.AddDays(4).AddHours(9);

    static int LastTry => Gildrun.Config.GameConfigManager.instance.CF_MAX_RETRY_API;

    public LateWriteTests()
    {
        Clock.Fake(s_Friday);
        Drain();
    }

    [Theory]
    [InlineData(FaultKind.Silence)]
    [InlineData(FaultKind.LostReply)]
    public void CoinsAreAddedOnce(FaultKind fault)
    {
        Server.Switches.Fault = _ => new Fault(fault);
        DBHelper.IncreaseClanToken(30, "chest", retry: LastTry);
        if (fault == FaultKind.Silence) DBHelper.DecreaseClanToken(20, "a shop that never answered", retry: LastTry);
        Pass(20);
        Server.Switches.Fault = null;
        Drain();
        Assert.Equal(30, Ask<PlayerClanResponse>(APIHelper.GetPlayerClanTokenData).data!.clan_token);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFightWithTheDragonCountsOnce(bool isStandingKnown)
    {
        int clan = Ask<BaseClanResponse>(done => APIHelper.CreateNewClan(Json.Write(ClanFounding.Of("Late Riders")), done)).data!.clan!.id;
        Ask<PlayerClanChallengeModeResponse>(done => APIHelper.CreatePlayerClanChallengeMode(Json.Write(new { clan_id = clan }), done));

        Server.Switches.Fault = request => request.Method == "GET" && isStandingKnown ? null : new Fault(FaultKind.LostReply);
        ErrorPresenter.Presented += notice => (notice as ErrorNotice.Question)?.Cancel?.Invoke();
        OfflineLogic.RecordWinBossSlayer_ClanBattle(clan, 4);
        Pass(20);
        Assert.NotEmpty(Waiting);
        Server.Switches.Fault = null;
        Drain();
        var part = Ask<PlayerClanChallengeModeResponse>(done => APIHelper.GetCurrentPlayerClanChallengeMode(clan, done)).data!;
        Assert.Equal((4, 1), (part.total_medal, part.slot_remain_phase3));
    }

    /// <summary>A server that does not know the ids of writes may have counted whatever reached it.</summary>
    [Fact]
    public void ToAnotherServerOnlyThatGoesAgainWhichNeverLeft()
    {
        APIHelper.SetPlayerToken("ann|secret");
        File.WriteAllText(Path.Combine(Folders.Data, ServerSettings.FileName), """{"Address": "http://127.0.0.1:1"}""");
        Crash();
        List<string> asked = [];
        Http.Handler = request =>
        {
            if (request.Method == "POST") asked.Add(request.Body ?? "");
            return request.Url.Contains("/auth/login_device") ? new HttpResponse(200, """{"success": 1}"""u8.ToArray()) : null;
        };
        TaskCreator.AddLateWrite(new LateWrite { path = APIHelper.ClanTokenPath, body = "never left" });
        TaskCreator.AddLateWrite(new LateWrite { path = APIHelper.ClanTokenPath, body = "has left", has_left = true });
        Drain();
        Assert.Equal(["never left"], asked);
    }

    T Ask<T>(Action<Answered<T>> request) where T : BaseResponse => Await(APIService.Awaited(request)).response!;
}
