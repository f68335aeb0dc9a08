using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The rules that talk to the server, against one whose answers each test scripts.</summary>
public sealed class OnlineRuleTests : GuestTest
{
    const string Accepted = """{"success":1}""";

    readonly Dictionary<string, Func<string?>> m_Answers = [];
    readonly List<string> m_Posted = [];
    readonly List<ErrorNotice> m_Shown = [];

    public OnlineRuleTests()
    {
        APIHelper.SetPlayerToken($"{Data.playerUid}|secret");
        Listen();
    }

    [Theory]
    [InlineData("GILDRUN", "")]
    [InlineData("gildrun", "GILDRUN")]
    public void AGiftCodePaysOnceThoughTheServerAcceptsItAgain(string typed, string spelled)
    {
        m_Answers["/giftcode/claim"] = () => """{"success":1,"data":{"giftcode":"CODE","reward":{"ruby":100}}}""".Replace("CODE", spelled);
        RedeemGiftCodeResponse Redeem(string code) => Ask<RedeemGiftCodeResponse>(done => APIHelper.RedeemGiftCode(code, done));

        Assert.Equal(100, Redeem(typed).data!.ruby);
        KillAndStart();
        Listen();

        Assert.Equal((ErrorCode.GIFT_CODE_ALREADY_RECEIVE, 250), (Redeem("GILDRUN").error_code, Data.ruby));
        Assert.Contains("task_update_player_gift_code", Queued());
    }

    [Fact]
    public void TheFirstNameIsFreeAndLaterOnesMustBePaid()
    {
        ChangeNameResponse Rename(string name) => Ask<ChangeNameResponse>(done => APIHelper.ChangeName(name, done));
        m_Answers["/v2/player/check_name"] = () => """{"success":0,"error_code":27}""";
        Assert.Equal((27, 0), (Rename("Taken").error_code, Data.name_change_count));

        m_Answers["/v2/player/check_name"] = () => Accepted;
        Assert.Equal((1, 150), (Rename("Ada").success, Data.ruby));
        Assert.Equal((1, 50), (Rename("Bea").success, Data.ruby));
        var refusal = Rename("Cleo");

        Assert.Equal((ErrorCode.RUBY_NOT_ENOUGH, 50), (refusal.error_code, refusal.ruby_need));
        Assert.Equal(("Bea", 2), (DBHelper.GetPlayer()!.username, Data.name_change_count));
    }

    [Fact]
    public void AnArenaMatchWithoutAnswerIsOfferedTwiceMoreAndThenSentLater()
    {
        m_Answers["/pvp/save-pvp-match"] = () => null;
        OfflineLogic.FinishArenaBattle(true, "rival", new OfferData { arena_point = 12, arena_token = 3 });

        for (int retry = 0; retry < 2; retry++) Assert.IsType<ErrorNotice.Question>(NextNotice()).Retry!();

        Assert.IsType<ErrorNotice.Message>(NextNotice());
        Assert.StartsWith("""{"competitor_uid":"rival","point":12,"is_win":1,""", m_Posted[0]);
        Assert.Equal(Enumerable.Repeat(m_Posted[0], 3), m_Posted);
        Assert.Equal((3, 1), (State.arena_token, State.GetGamePlayCountArena().m_WinCount));
        PlayUntil(() => Queued().Contains("task_late_write"));
    }

    [Fact]
    public void ClanResultsWaitForTheInternetAndThenCountOnFromTheServersRecord()
    {
        m_Answers["/clan/current-player-clan-challenge-season"] = () => """{"success":1,"data":{"id":4,"slot_remain_phase3":2}}""";
        m_Answers["/clan/update-player-clan-challenge-mode"] = () => Accepted;
        Platform.Reachable = false;
        OfflineLogic.FinishBossSlayer_ClanBattle(false, clanID: 9, liveConsumed: 7, null);
        PlayUntil(() => PopupMessage.IsOpen);

        Platform.Reachable = true;
        PopupMessage.getInstance().OnClickLeft();
        PlayUntil(() => m_Posted.Count == 1);
        Assert.False(PopupMessage.IsOpen);
        foreach (int stage in new[] { 5, 6 }) OfflineLogic.FinishBossRaid_ClanBattle(true, clanID: 9, stage);
        Seconds(1);

        Assert.StartsWith("""{"clan_id":9,"total_medal":7,"slot_remain_phase3":3,"request_id":""", m_Posted[0]);
        Assert.StartsWith("""{"stage":6,"clan_id":9,"request_id":""", Assert.Single(m_Posted[1..]));

        // Who does not want to connect now has his clan told later.
        (Platform.Reachable, m_Answers["/clan/update-player-clan-challenge-mode"]) = (false, () => null);
        OfflineLogic.FinishBossSlayer_ClanBattle(true, clanID: 9, liveConsumed: 2, null);
        PlayUntil(() => Queued().Contains("task_late_write"));
    }

    [Fact]
    public void SeasonPointsReachTheRankingWithoutLossWhileTheEventRuns()
    {
        int Total() => m_Posted.Count == 0 ? 100 : Json.Read<SeasonEventRankInfo>(m_Posted[^1])!.amount_token;
        m_Answers["/ranking-event/ranking-season-event"] =
            () => Json.Write(new { success = 1, data = new { rankByUser = new[] { new { amount_token = Total() } } } });
        m_Answers["/ranking-event/update-ranking-season-event"] = () => Accepted;
        var season = SeasonEventUtils.GetSeasonEventConfigModel()!;

        foreach (var end in new[] { Noon.AddDays(2), Noon.AddDays(-2) })
        {
            season._StartDate = end.AddDays(-14);
            season._EndDate = end;
            foreach (int tokens in new[] { 50, 7, 3 }) OfflineLogic.Grant(new OfferData { season_event_token = tokens }, "test");
            Seconds(2);
            Assert.Equal(160, Total());
        }
    }

    [Fact]
    public void ClanTokensOfferTwoMoreTriesAndReportTheServersBalance()
    {
        const string Path = "/clan/update-player-clan-token";
        m_Answers[Path] = () => null;
        List<bool> answers = [];
        Dictionary<string, string> report = [];

        DBHelper.DecreaseClanToken(30, "clan_shop", report, (ok, _, _) => answers.Add(ok));
        for (int retry = 0; retry < 2; retry++) Assert.IsType<ErrorNotice.Question>(NextNotice()).Retry?.Invoke();
        Assert.IsType<ErrorNotice.Message>(NextNotice());
        Assert.Equal([false, false, false], answers);
        Assert.Empty(report);

        m_Answers[Path] = () => """{"success":1,"data":{"clan_token":70}}""";
        DBHelper.DecreaseClanToken(30, "clan_shop", report);
        PlayUntil(() => report.Count > 0);
        Assert.Equal(("100", "70"), (report["change_before"], report["change_after"]));
        Assert.Contains("-30", m_Posted[^1]);
    }

    void Listen()
    {
        ErrorPresenter.Presented += m_Shown.Add;
        _ = ServerLink.Current;
        var localServer = Http.Handler;
        Http.Handler = request =>
        {
            if (!m_Answers.TryGetValue(new Uri(request.Url).AbsolutePath, out var answer)) return localServer(request);

            if (request.Body is not null) m_Posted.Add(request.Body);
            return answer() is { } text ? new HttpResponse(200, text) : null;
        };
    }

    T Ask<T>(Action<Answered<T>> request) where T : BaseResponse
    {
        List<T?> answers = [];
        request((_, _, answer) => answers.Add(answer));
        Seconds(1);
        return Assert.Single(answers)!;
    }

    ErrorNotice NextNotice()
    {
        PlayUntil(() => m_Shown.Count > 0);
        var notice = Assert.Single(m_Shown);
        m_Shown.Clear();
        return notice;
    }
}
