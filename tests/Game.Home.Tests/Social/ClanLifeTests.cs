using Gildrun.Battle.Modes;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ClanLifeTests : ClanTest
{
    const string Leader = "ann|secret";

    [Fact]
    public void ASearchByNameSaysThatTheKindOfClanOnlyComesFirst()
    {
        Begin();
        PopupJoinClan.Open();
        Seconds(1);
        Assert.Contains("Open to all", Words(PopupManager.Top!.Object));
        Part<TextField>("m_SearchClanInputField").Text = "a";
        Press("btnSearch");
        Assert.Contains("Open to all first", Words(PopupManager.Top!.Object));

        // Who finds nothing writes on.
        Part<TextField>("m_SearchClanInputField").Text = "xyz";
        Press("btnSearch");
        Controls.Type("z");
        Frames(2);
        Assert.Equal("xyzz", Part<TextField>("m_SearchClanInputField").Text);
    }

    [Fact]
    public void WhoseClansNameIsTakenWritesAnotherAndPaysNothing()
    {
        Begin();
        long rubies = Data.ruby;
        Press("btnClanMode");
        Press("btnCreate");
        Part<TextField>("m_ClanName").Text = "Soup Knights";
        Pay("m_BtnCreate");
        Press("m_BtnMiddle");
        Controls.Type("!");
        Frames(2);
        Assert.Equal(("Soup Knights!", rubies), (Part<TextField>("m_ClanName").Text, Data.ruby));
    }

    [Fact]
    public void AClanLivesFromItsFoundingToItsEndByTheButtons()
    {
        Begin();
        long rubies = Data.ruby;
        Found("Lanterns");
        Assert.Equal(200, rubies - Data.ruby);
        Assert.Contains("Lanterns", Words(Scenes.Root));
        Assert.True(ClanChatSocketManager.getInstance().Manager?.IsOpen);

        // It wants to be asked, and somebody soon does.
        Press("btnClan");
        Press("m_BtnManageTools");
        Press("m_BtnClanSettings");
        Part<Toggle>("m_RequestType").IsOn = true;
        Part<TextField>("m_RequestLevel").Text = "500";
        Press("btnOK");
        ReadMessages();
        var settings = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!;
        Assert.Equal((1, 200), (settings.request_type, settings.request_level));
        Ask<BaseClanResponse>(answered => APIHelper.UpdateClan("""{"clan_desc":"","request_type":1,"request_level":0}""", answered));
        Clock.Fake(Clock.UtcNow.AddHours(20));
        Press("m_BtnRequestList");
        Press("btnAccept");
        ReadMessages();
        Escape();
        Assert.True(PopupPlayerClanInfo.IsOpen);

        // The newcomer becomes a deputy, since only such a one can take over.
        Escape();
        Press("btnLeave");
        ReadMessages();
        Press("m_BtnManageTools");
        Press("m_BtnManagement");
        Press(PopupManager.Top!.Object.GetAllInChildren<Toggle>().First(toggle => toggle is { IsLive: true, Interactable: true, IsOn: false }));
        Press("m_BtnRight");
        ReadMessages();
        Assert.Contains(Members(), member => ClanRoles.RoleOf(member) == ClanRole.SubLeader);
        Escape();

        // A contribution costs its rubies once, though two answers get lost.
        Press("BtnClose", PopupManager.Top!.Object.FindBelow("m_ClanManagementToolScreen"));
        rubies = Data.ruby;
        LoseReplies("update-clan-member-info", 2);
        Press("btnContribute");
        Press("m_BtnBuy");
        Retry();
        Retry();
        Seconds(1);
        ReadMessages();
        long given = rubies - Data.ruby;
        Assert.Equal((true, given), (given > 0, Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.clan_exp));
        Escape();

        // The end is asked about, and Enter keeps the clan.
        Press("m_BtnManageTools");
        Press("m_BtnClanSettings");
        Press("btnRetire");
        Assert.Contains("Lanterns", PopupGiveUp.instance?.Message);
        Tap(Key.Enter);
        Assert.True(PopupClanSettings.IsOpen);
        GiveUp("btnRetire");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging, 20);
        Seconds(1);
        ReadMessages();
        Assert.Null(Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data);
        Assert.Equal(0, Clan.is_joined_clan);
    }

    [Fact]
    public void LeavingIsAskedAboutAndEndsTheClanOfWhomItLeavesEmpty()
    {
        Begin();
        int lanterns = Join();
        VisitClan();
        Press("btnClan");
        GiveUp("btnLeave");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging, 20);
        Seconds(1);
        TurnOffersAway();
        Assert.Null(Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data);

        Found("Lanterns");
        int own = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        Press("btnClan");
        GiveUp("btnLeave");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging, 20);
        Assert.NotNull(Ask<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(lanterns, answered)).data);
        Assert.False(Await(APIService.Awaited<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(own, answered))).ok);
    }

    [Fact]
    public void WhoSaysThatHisClanMayEndIsAskedAnewWhenSomebodyHasJoinedMeanwhile()
    {
        Begin();
        Found("Lanterns");
        int clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        Press("btnClan");
        Press("btnLeave");
        Assert.Contains("You're the last one", PopupGiveUp.instance?.Message);
        string ann = LetJoin("ann", clan);
        Press("m_BtnLeft");
        Assert.Equal((false, Texts.Of("Clan/empty_sub_leader_to_appoint")), (PopupGiveUp.IsOpen, PopupMessage.instance?.Message));
        ReadMessages();
        LetSend(ann, $"leave-clan?clanId={clan}", new { });

        // Other players have to be removed before, and he hears so instead of the question; made-up members have not.
        Press("m_BtnManageTools");
        Press("m_BtnClanSettings");
        Press("btnRetire");
        string? before = PopupGiveUp.instance?.Message;
        Clock.Fake(Clock.UtcNow.AddMinutes(3));
        Press("m_BtnLeft");
        Assert.Contains("Its 2 members", PopupGiveUp.instance?.Message);
        Assert.NotEqual(before, PopupGiveUp.instance?.Message);
        LetJoin("ann", clan);
        Press("m_BtnLeft");
        Assert.Equal((false, Texts.Of("Clan/kept_by", "Guest")), (PopupGiveUp.IsOpen, PopupMessage.instance?.Message));
    }

    [Fact]
    public void ADeputyWhoHasGoneMeanwhileTakesOverNothingAndLeavesTheList()
    {
        Begin();
        Found("Lanterns");
        int clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        string ann = LetJoin("ann", clan);
        LetJoin("bob", clan);
        foreach (string name in new[] { "ann", "bob" })
            Ask<BaseClanResponse>(answered => APIHelper.ClanAdminSetRoleSubLeader(Json.Write(new { player_uid = name }), answered));
        Press("btnClan");
        Press("btnLeave");
        Assert.Equal(2, Rows().Count);
        LetSend(ann, $"leave-clan?clanId={clan}", new { });
        Press(Rows()[0]);
        Press("m_BtnLeft");
        Seconds(1);
        Assert.Equal(("They're no deputy any more. Pick somebody else.", 1), (PopupMessage.instance?.Message, Rows().Count));

        static List<Button> Rows() =>
            PopupTransferAdminBeforeLeave.getInstance().Object.GetAllInChildren<Button>().FindAll(button => button.Get<ClanMemberInfo>() is not null);
    }

    [Fact]
    public void OnlyWhoHasFoughtInTheExpeditionIsToldThatHeFightsForNoOtherClanThisWeek()
    {
        Begin(Stages);
        Found("Lanterns");
        int clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        Press("btnClan");
        Press("m_BtnManageTools");
        Press("m_BtnClanSettings");
        string? own = Question("btnRetire");
        Escape();
        LetJoin("ann", clan);
        LetSend("ann|secret", "create-player-clan-challenge-mode", new { clan_id = $"{clan}" });
        PopupClanMemberInfo.getInstance().Show("ann", clan, isMyself: false, ClanRole.Member, ClanRole.Leader);
        Seconds(1);
        string? before = Question("m_KickBtn");
        LetSend("ann|secret", "update-player-clan-challenge-mode", new { clan_id = $"{clan}", stage = 2 });
        Assert.Equal((false, false, true), (TellsSo(own), TellsSo(before), TellsSo(Question("m_KickBtn"))));

        static bool TellsSo(string? question) => question!.Contains(Texts.Of("Clan/ask_fights"));

        static string? Question(string button)
        {
            Press(button);
            string? question = PopupGiveUp.instance?.Message;
            Escape();
            return question;
        }
    }

    [Fact]
    public void ADeputyFindsWhatItMeans()
    {
        Begin();
        int clan = FoundByAnother(asksFirst: 0);
        Join(clan);
        VisitClan();
        LetSend(Leader, "admin-set-role-sub-leader", new { player_uid = DBHelper.GetPlayerId() });
        Seconds(1);
        Press("btnClan");
        Press("m_BtnDeputy");
        Assert.Contains("expedition", PopupMessage.instance?.Message);
    }

    /// <param name="words">Of the letter; none comes of what he does himself.</param>
    [Theory]
    [InlineData("let in", "Lanterns let you in")]
    [InlineData("opened to all", "Lanterns let you in")]
    [InlineData("declined", "Lanterns can't take you in")]
    [InlineData("removed", "The leader of Lanterns has let you go")]
    [InlineData("made a deputy", "You're a deputy")]
    [InlineData("made the leader", "You lead your clan now")]
    [InlineData("joins", null)]
    [InlineData("leaves", null)]
    public void ALetterTellsAtHomeWithinHalfAMinuteWhatHasBecomeOfThePlayer(string what, string? words)
    {
        Begin();
        string player = DBHelper.GetPlayerId();
        bool asks = what is "let in" or "opened to all" or "declined";
        int clan = FoundByAnother(asksFirst: asks ? 1 : 0);
        if (asks) AskToJoin(clan);
        else if (what != "joins") Join(clan);
        Arrive();
        Seconds(2);
        int waiting = MailUtils.CountNotices();

        if (what is "let in" or "declined") Answer(clan, type: what == "let in" ? 1 : 0);
        if (what == "opened to all") LetSend(Leader, "admin-update-clan", new { clan_desc = "", request_type = 0, request_level = 0 });
        if (what == "removed") LetSend(Leader, "admin-kick-member", new { clan_id = clan, player_uid = player });
        if (what.StartsWith("made")) LetSend(Leader, "admin-set-role-sub-leader", new { player_uid = player });
        if (what == "made the leader") LetSend(Leader, "admin-transfer-role", new { player_uid = player });
        if (what == "joins") Join(clan);
        if (what == "leaves") Ask<BaseClanResponse>(answered => APIHelper.PlayerLeaveClan(clan, answered));
        Seconds(30);
        Assert.Equal((words is null, false), (MailUtils.CountNotices() == waiting, PopupMessage.IsOpen));
        if (words is null) return;

        TurnOffersAway();
        Press("btnMail");
        Press(SceneObject.FindAll<ItemMail>().First(cell => cell.Mail?.content.Contains(words) == true).Get<Button>());
        Press("btnAction");
        if (what is "removed" or "declined") PlayUntil(() => PopupNewClanAction.IsOpen, 10);
        else EnterClan();
    }

    [Fact]
    public void ABattleOfTheExpeditionLeadsBackToItsPageAndFromThereToTheClan()
    {
        Begin(Stages);
        Join();
        ModeRules.Of(GameMode.ClanBattle_Normal).GoHome();
        PlayUntil(() => PopupClanExpeditionNormalBattle.IsOpen, 20);

        Seconds(1);
        Escape();
        Seconds(3);
        Assert.Equal((SceneConfig.SCENE_GUILD, null), (Scenes.Current, PopupManager.Top));
    }

    [Fact]
    public void WhoeverIsRemovedWhileHeIsInIsToldAndGoesHome()
    {
        Begin();
        int clan = FoundByAnother(asksFirst: 0);
        Join(clan);
        VisitClan();
        Press("btnClan");
        Press("btnLeave");
        Assert.True(PopupGiveUp.IsOpen);
        LetSend(Leader, "admin-kick-member", new { clan_id = clan, player_uid = DBHelper.GetPlayerId() });
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging, 20);
        Assert.Equal(Texts.Of("Clan/player_not_in_clan"), PopupMessage.instance?.Message);

        // The question was about that clan.
        Assert.False(PopupGiveUp.IsOpen);
    }

    [Fact]
    public void WhoeverIsRemovedDuringAFightOfTheExpeditionExpectsNoChestAndIsToldSo()
    {
        Begin(Stages);
        int clan = FoundByAnother(asksFirst: 0);
        Join(clan);
        Ask<PlayerClanChallengeModeResponse>(
            answered => APIHelper.CreatePlayerClanChallengeMode(Json.Write(new { clan_id = clan }), answered));
        var rules = ModeRules.Of(GameMode.ClanBattle_Normal);
        OfflineLogic.RecordWinBossRaid_ClanBattle(clan, stage: 1);
        Seconds(1);
        Assert.Equal("Clan/chest_waits", rules.NoLootTerm(isWin: true));

        LetSend(Leader, "admin-kick-member", new { clan_id = clan, player_uid = DBHelper.GetPlayerId() });
        OfflineLogic.RecordWinBossRaid_ClanBattle(clan, stage: 2);
        Seconds(1);
        Assert.Equal(("Clan/fight_in_vain", false), (rules.NoLootTerm(isWin: true), PopupMessage.IsOpen));

        // The dragon's result shows medals, so a message says it.
        OfflineLogic.RecordWinBossSlayer_ClanBattle(clan, medal: 2);
        Seconds(1);
        Assert.Equal(Texts.Of("Clan/fight_in_vain"), PopupMessage.instance?.Message);
        ReadMessages();
        rules.GoHome();
        PlayUntil(() => PopupMessage.IsOpen, 20);
        Assert.Equal(Texts.Of("Clan/player_not_in_clan"), PopupMessage.instance?.Message);
    }

    [Fact]
    public void TheHomeTellsWithinHalfAMinuteWhoWantsToJoin()
    {
        Begin();
        int clan = Ask<BaseClanResponse>(answered => APIHelper.CreateNewClan(Json.Write(Founding(asksFirst: 1)), answered)).data!.clan!.id;
        Arrive();
        Seconds(1);
        int waiting = Clan.request_count;
        LetJoin("ann", clan);
        Seconds(30);
        Assert.True(Clan.request_count > waiting);
        Assert.True(Shown("btnClanMode", Scenes.Root)?.Object.GetInChildren<CountBadge>()?.IsLive);
    }

    [Fact]
    public void TheClansPagesTellWithinHalfAMinuteWhoWantsToJoin()
    {
        Begin();
        int clan = Ask<BaseClanResponse>(answered => APIHelper.CreateNewClan(Json.Write(Founding(asksFirst: 1)), answered)).data!.clan!.id;
        VisitClan();
        Press("btnClan");
        Press("m_BtnManageTools");
        int waiting = Part<CountBadge>("m_RequestBadge").Count;
        LetJoin("ann", clan);
        Seconds(30);
        Assert.True(Part<CountBadge>("m_RequestBadge").Count > waiting);
        Assert.True(Shown("btnClan", Scenes.Root)?.Object.GetInChildren<CountBadge>()?.IsLive);

        Press("m_BtnRequestList");
        int rows = Rows();
        LetJoin("bob", clan);
        Seconds(30);
        Assert.True(Rows() > rows);

        static int Rows() => PopupClanJoinRequest.instance!.Object.GetAllInChildren<ClanJoinRequest>().Count(row => row.IsLive);
    }

    [Theory]
    [InlineData("btnRejectAll")]
    [InlineData("btnAcceptAll")]
    public void AnAnswerToAllRequestsLeavesThoseWhomTheLeaderHasNotSeen(string button)
    {
        Begin();
        int clan = Ask<BaseClanResponse>(answered => APIHelper.CreateNewClan(Json.Write(Founding(asksFirst: 1)), answered)).data!.clan!.id;
        LetJoin("ann", clan);
        VisitClan();
        PopupClanJoinRequest.getInstance().Show(clan);
        Seconds(1);
        LetJoin("bob", clan);
        Press(button);
        ReadMessages();
        var waiting = Ask<GetListRequestJoinResponse>(APIHelper.AdminGetListJoinRequest).data!.listRequestJoin
            .ConvertAll(player => player.player_uid);
        Assert.Equal((false, true), (waiting.Contains("ann"), waiting.Contains("bob")));

        // He is there now, and the next answer is for him, too.
        Press(button);
        Assert.DoesNotContain("bob",
            Ask<GetListRequestJoinResponse>(APIHelper.AdminGetListJoinRequest).data!.listRequestJoin.Select(player => player.player_uid));
    }

    [Fact]
    public void WhoAsksSeesThatHeHasUntilHeIsAnswered()
    {
        Begin();
        int clan = FoundByAnother(asksFirst: 1);
        AskToJoin(clan);
        Assert.Equal("Clan/request_sent", WayIn());
        Answer(clan, type: 0);
        Assert.Equal("Clan/join", WayIn());

        // Let in meanwhile, he hears so where he asks again.
        AskToJoin(clan);
        Answer(clan, type: 1);
        WayIn();
        Press("btnJoin");
        Assert.Equal(Texts.Of("ErrorCode/Clan_3"), PopupMessage.instance?.Message);

        string? WayIn()
        {
            PopupClanJoinInfo.getInstance().Show(clan);
            Seconds(1);
            return Part<Button>("btnJoin").Caption?.Term;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsInHisClanSeesWhoComesOnTheLawnAndOnAnOpenPage(bool asksFirst)
    {
        Begin();
        int clan = FoundByAnother(asksFirst: 0);
        Join(clan);
        if (asksFirst) LetSend(Leader, "admin-update-clan", new { clan_desc = "", request_type = 1, request_level = 0 });
        VisitClan();
        Press("btnClan");
        LetJoin("bob", clan);
        if (asksFirst) LetSend(Leader, "admin-update-request-join-clan", new { type = 1, data = new { player_uid = "bob", clan_id = clan } });
        Seconds(2);
        Assert.Equal(3, PopupManager.Top!.Object.GetAllInChildren<ClanMemberInfo>().Count(row => row.IsLive));
        Assert.Equal(3, Scenes.Root!.GetAllInChildren<ClanLawnHero>().Count(hero => hero.IsLive));
    }

    [Fact]
    public void RubiesLeaveOnlyWithTheServersYes()
    {
        Begin();
        long rubies = Data.ruby;
        Press("btnClanMode");
        Press("btnCreate");
        Part<TextField>("m_ClanName").Text = "ab";
        Press("m_BtnCreate");
        Assert.Equal((false, Texts.Of("ErrorCode/Clan_6")), (PopupConfirmRuby.IsOpen, PopupMessage.instance?.Message));
        ReadMessages();
        Assert.Equal((rubies, true), (Data.ruby, PopupCreateClan.IsOpen));

        LoseReplies("admin-create-clan", 1);
        Part<TextField>("m_ClanName").Text = "Lanterns";
        Pay("m_BtnCreate");
        Assert.Equal(rubies, Data.ruby);
        Retry();
        EnterClan();
        Assert.Equal(rubies - 200, Data.ruby);
    }

    [Fact]
    public void AnOlderAnswerThatKnowsNoClanYetMakesNoFoundingFree()
    {
        Begin();
        long rubies = Data.ruby;
        Press("btnClanMode");
        Press("btnCreate");
        Part<TextField>("m_ClanName").Text = "Lanterns";
        Server.Switches.Fault = request =>
            request.Path.Contains("check-clan-info") ? new Fault(FaultKind.Delay, 2)
            : request.Path.Contains("admin-create-clan") ? new Fault(FaultKind.Delay, 4) : null;
        ClanManager.getInstance().UpdateDataClan();
        Pay("m_BtnCreate");
        EnterClan();
        Assert.Equal(rubies - 200, Data.ruby);
    }

    [Theory]
    [InlineData(" Lanterns ")]
    [InlineData("Lamps")]
    public void TheNameThatAClanHasIsNotSoldAgain(string name)
    {
        Begin();
        Found("Lanterns");
        Press("btnClan");
        Press("m_BtnManageTools");
        Press("m_BtnRename");
        if (name == "Lamps")
        {
            // It is his present one once he has bought it.
            Part<TextField>("m_InputName").Text = name;
            Pay("m_BtnRename", PopupManager.Top!.Object);
            ReadMessages();
        }
        long rubies = Data.ruby;
        Part<TextField>("m_InputName").Text = name;
        Press("m_BtnRename", PopupManager.Top!.Object);
        Assert.Equal((false, false, rubies), (PopupConfirmRuby.IsOpen, PopupClanRename.IsOpen, Data.ruby));
    }

    [Fact]
    public void ANameWhoseAnswerNeverCameIsPaidOnceWithTheNextPress()
    {
        Begin();
        Found("Lanterns");
        Press("btnClan");
        Press("m_BtnManageTools");
        Press("m_BtnRename");
        long rubies = Data.ruby;
        Part<TextField>("m_InputName").Text = "Lamps";
        Server.Switches.Fault = request => request.Path.Contains("admin-update-clan") ? new Fault(FaultKind.LostReply) : null;
        Pay("m_BtnRename", PopupManager.Top!.Object);
        PlayUntil(() => PopupMessage.IsOpen, 120);
        PopupMessage.Dismiss();
        Seconds(1);
        Assert.Equal(rubies, Data.ruby);

        Server.Switches.Fault = null;
        Pay("m_BtnRename", PopupClanRename.instance!.Object);
        ReadMessages();
        Assert.Equal(rubies - DBHelper.GetConfigInt("rename_clan_price"), Data.ruby);
    }

    [Fact]
    public void AJoinKeepsTheNewLineAndADoorWithoutAConnectionSaysWhy()
    {
        Begin();
        Press("btnClanMode");
        Assert.NotNull(ClanChatSocketManager.getInstance().Manager);
        Escape();
        Assert.Null(ClanChatSocketManager.getInstance().Manager);

        Platform.Reachable = false;
        Press("btnClanMode");
        Assert.True(PopupMessage.IsOpen);
        ReadMessages();
        Assert.True(SceneHome.IsFree);
        Platform.Reachable = true;

        Press("btnClanMode");
        Press("btnJoin");
        Press("btnAutoJoin");
        EnterClan();
        Seconds(2);
        Assert.True(ClanChatSocketManager.getInstance().Manager?.IsOpen);

        // Words that could not go out stay in their field, and letters are no keys of the game.
        Press("btnChat");
        Controls.Type("wasd ção");
        Platform.Reachable = false;
        Tap(Key.Enter);
        ReadMessages();
        Assert.Equal("wasd ção", Part<TextField>("inputField").Text);
        Platform.Reachable = true;
        Seconds(8);
        Press(Part<TextField>("inputField"));
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal("", Part<TextField>("inputField").Text);
        Controls.Type("more");
        Frames(2);
        Assert.Equal("more", Part<TextField>("inputField").Text);
        Assert.Contains("wasd ção", Words(PopupManager.Top!.Object));
    }

    [Fact]
    public void TestersOpenAnyPhaseAndNoVisitLeavesAClockRunning()
    {
        Begin(Stages);
        Join();
        VisitClan();
        Assert.Null(Shown("btnPhase1"));
        for (int language = 0; language < 2; language++)
        {
            LanguageUtils.SetNextLanguage();
            Seconds(1);
            Assert.Empty(ScreenFaults.Of(Scenes.Root!));
        }

        State.is_tester = 1;
        VisitClan();
        var before = After(visits: 2);
        Assert.Equal(before, After(visits: 20));

        Census After(int visits)
        {
            for (; visits > 0; visits--)
            {
                Look<PopupClanExpeditionPrepare>("btnPhase1");
                Look<PopupClanExpeditionNormalBattle>("btnPhase2");
                Look<PopupClanExpeditionBossBattle>("btnPhase3");
                Look<PopupClanShop>("btnClanShop");
            }
            Seconds(5);
            return Census.Take();
        }

        static void Look<T>(string button) where T : SingletonPopup<T>
        {
            Press(button);
            Assert.True(SingletonPopup<T>.IsOpen, $"{typeof(T).Name} does not open");
            Escape();
            Assert.False(SingletonPopup<T>.IsOpen);
        }
    }

    /// <summary>Presses a button that asks first, and then what gives up.</summary>
    static void GiveUp(string button)
    {
        Press(button);
        Assert.True(PopupGiveUp.IsOpen);
        Press("m_BtnLeft");
    }

    /// <summary>Has another player found a clan, and answers its number.</summary>
    static int FoundByAnother(int asksFirst) => LetSend(Leader, "admin-create-clan", Founding(asksFirst)).clan!.id;

    void Join(int clan)
    {
        string request = Json.Write(new { clan_id = clan });
        Ask<BaseClanResponse>(answered => APIHelper.PlayerJoinClan(request, answered));
    }

    static void AskToJoin(int clan)
    {
        PopupClanJoinInfo.getInstance().Show(clan);
        Seconds(1);
        Press("btnJoin");
        ReadMessages();
    }

    /// <summary>Has the leader decline the player (0), or let him in (1).</summary>
    static void Answer(int clan, int type) =>
        LetSend(Leader, "admin-update-request-join-clan", new { type, data = new { player_uid = DBHelper.GetPlayerId(), clan_id = clan } });

    static object Founding(int asksFirst) => new
    {
        clan_name = "Lanterns",
        clan_desc = "",
        request_type = asksFirst,
        request_level = 0,
        create_fee = 200,
        clan_avatar_namecode = "clan_icon_owl",
    };

    List<ClanMember> Members()
    {
        int clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        return Ask<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(clan, answered)).data!.clanMembers;
    }
}
