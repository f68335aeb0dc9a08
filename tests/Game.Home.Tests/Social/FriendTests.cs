using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A player with a few friends, whose stamina has come in the last two days.</summary>
public sealed class FriendTests : HomeTest
{
    const int Each = 5, Start = 200;

    readonly Switches m_Server;

    public FriendTests()
    {
        Data.level = 10;
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Friends);
        MeetTheServer();
        m_Server = Some(ServerLink.Current.Local).Switches;
        Await(new FriendShare().Finish(new Reach(8)), 60);

        // Above its limit it does not grow by itself.
        Data.stamina.value = Start;
    }

    int Won => Data.stamina.value - Start;

    [Fact]
    public void OnePressTakesAndSendsAllAndTheNextDayItGoesOnAgain()
    {
        OpenList();
        int gifts = Gifts().Count;
        Assert.True(gifts > 1);
        var all = Part<Button>("m_BtnClaimAndSendAll");
        Controls.Click(all);
        Controls.Click(all);
        Seconds(1);
        Assert.Equal((true, false), (PopupChestOpen2.IsOpen, Toast.IsOpen));
        SeeThrough(() => PopupManager.Top is PopupFriendList);
        Assert.True(Toast.IsOpen);
        Assert.Equal(gifts * Each, Won);
        Assert.False(Part<Button>("m_BtnClaimAndSendAll").Interactable);
        Assert.Equal((0, 0, 0), (Gifts().Count, Live("m_BtnSendGift").Count(), Live("m_BtnClaimGift").Count()));

        PopupFriendList.Dismiss();
        Clock.Fake(Clock.UtcNow.AddDays(1));
        OpenList();
        int friends = Friends().Count;
        Assert.Equal(friends, Live("m_BtnSendGift").Count());
        Press("m_BtnSendGift");
        Assert.Equal(friends - 1, Live("m_BtnSendGift").Count());
        Assert.Single(State.friend_send_gift_list);
    }

    [Theory]
    [InlineData("m_BtnClaimAndSendAll")]
    [InlineData("m_BtnClaimGift")]
    public void ASlowServerPutsNoBusySignOverTheStaminaThatHasCome(string button)
    {
        OpenList();
        m_Server.Fault = request => request.Path.EndsWith("claim-gift") ? null : new Fault(FaultKind.Delay, 3);
        Press(Live(button).First());
        PlayUntil(() => PopupChestOpen2.IsOpen, 10);
        Seconds(1);
        Assert.False(PopupLoading.IsBlocking);
    }

    /// <summary>The second try is answered; or none, and the next visit settles it, even if the game was killed before.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, false)]
    [InlineData(3, true)]
    public void StaminaWhoseAnswerIsLostIsPaidOnce(int lost, bool isKilled)
    {
        OpenList();
        int expected = Gifts().Count * Each;
        Lose("claim-gift", lost);
        Press("m_BtnClaimAndSendAll");
        for (int tries = 1; tries < Math.Max(2, lost); tries++) PressRetry();
        if (lost > 1)
        {
            PlayUntil(() => !PopupFriendList.IsOpen, 60);
            Assert.Equal(0, Won);
            PopupMessage.Dismiss();
            if (isKilled) KillAndStart();
            OpenList();
        }
        else SeeThrough(() => PopupManager.Top is PopupFriendList);
        Assert.Equal(expected, Won);

        PopupFriendList.Dismiss();
        OpenList();
        Assert.Equal((expected, 0), (Won, State.friend_gift_claims.Count));
    }

    [Fact]
    public void WhatTheServerHandsOutCountsWhenTheListHasClosedMeanwhile()
    {
        OpenList();
        m_Server.Fault = request => request.Path.EndsWith("claim-gift") ? new Fault(FaultKind.Delay, 2) : null;
        Press(Live("m_BtnClaimGift").First());
        PopupFriendList.Dismiss();
        PlayUntil(() => Won > 0);
        Assert.False(PopupFriendList.IsOpen);
        Assert.Single(State.friend_claim_gift_list);
    }

    [Fact]
    public void AFriendWhoHasTodaysStaminaCountsAsSentToWhateverWasHeardOfIt()
    {
        OpenList();
        Lose("give-gift", 3);
        Press("m_BtnSendGift");
        PressRetry();
        PressRetry();
        PlayUntil(() => !PopupFriendList.IsOpen, 60);
        PopupMessage.Dismiss();
        Assert.Empty(State.friend_send_gift_list);

        OpenList();
        Press("m_BtnSendGift");
        Assert.Equal((1, false), (State.friend_send_gift_list.Count, PopupMessage.IsOpen));
    }

    [Fact]
    public void WithoutAConnectionTheScreensSayWhyAndClose()
    {
        OpenList();
        Press("m_AddFriendBtn");
        Platform.Reachable = false;
        MyTimeManager.getInstance().ReloadServerTime();
        Seconds(1);
        Press("btnSearch");
        Assert.Equal((true, false, false), (PopupMessage.IsOpen, PopupAddFriend.IsOpen, PopupFriendList.IsOpen));
    }

    [Fact]
    public void ThoseWhoAskAreAnsweredAndOthersAsked()
    {
        // Some of the people ask within a few days.
        var asking = Requests();
        for (int day = 0; day < 10 && asking.Count == 0; day++)
        {
            Clock.Fake(Clock.UtcNow.AddDays(1));
            asking = Requests();
        }
        Assert.NotEmpty(asking);
        FriendManager.getInstance().UpdateDataFriend();
        Seconds(1);
        Assert.Equal(1, State.friend_have_request);

        OpenList();
        int friends = Friends().Count;
        Press("m_AddFriendBtn");
        string asked = Rows[0].m_FriendUID;
        Press("btnAddFriend");
        Assert.DoesNotContain(asked, Rows.Select(row => row.m_FriendUID));

        PopupAddFriend.getInstance().ShowPanelRequest();
        Seconds(1);
        Press("btnAcceptAll");
        Seconds(1);
        Assert.Equal((0, 0, friends + asking.Count), (Rows.Count, State.friend_have_request, Friends().Count));
    }

    [Fact]
    public void AProfileOffersWhatIsLeftToDoBetweenTheTwo()
    {
        OpenList();
        int friends = Rows.Count;
        Press(nameof(FriendListItem));
        Assert.Null(Shown("m_AddFriendBtn"));
        Press("m_UnfriendBtn");
        Escape();
        Assert.Equal(friends, Friends().Count);
        Press("m_UnfriendBtn");
        Press("m_BtnLeft");
        Seconds(1);
        Assert.Equal((false, friends - 1), (PopupFriendInfo.IsOpen, Rows.Count));

        string stranger = Some(Ask<SearchFriendResponse>(answered => APIHelper.SearchFriend("", 20, 1, answered)).data).friends[0].friend_uid;
        Look(stranger);
        Press("m_AddFriendBtn");
        Assert.Null(Shown("m_AddFriendBtn"));
        foreach (string uid in new[] { stranger, DBHelper.GetPlayerId() })
        {
            PopupFriendInfo.Dismiss();
            Look(uid);
            Assert.Equal((null, null), (Shown("m_AddFriendBtn"), Shown("m_UnfriendBtn")));
            Assert.NotEqual("-", Part<Label>("txtHp").Text);
        }
    }

    [Fact]
    public void WhoEndsAFriendshipStillGetsWhatWaitsFromIt()
    {
        OpenList();
        var from = Gifts().GroupBy(gift => gift.sender).MaxBy(gifts => gifts.Count())!;
        Look(from.Key);
        Press("m_UnfriendBtn");
        Assert.Contains(Words(PopupManager.Top!.Object), words => words.Contains($"the {from.Count() * Each} stamina"));
        Escape();
        Assert.Equal(0, Won);

        Press("m_UnfriendBtn");
        Press("m_BtnLeft");
        Seconds(1);
        Assert.Equal((from.Count() * Each, false), (Won, Gifts().Exists(gift => gift.sender == from.Key)));
        Assert.DoesNotContain(from.Key, Friends().Select(friend => friend.friend_uid));
    }

    /// <summary>Be it at once, or after the list below has heard of it.</summary>
    [Theory]
    [InlineData(0, "m_UnfriendBtn", "You're no longer friends.")]
    [InlineData(12, "m_AddFriendBtn", "Request sent to Bell Ringer. Now it's their turn.")]
    public void AnOpenProfileOfOneWhoHasEndedTheFriendshipOffersAndSaysWhatIsTrue(float after, string button, string words)
    {
        LetSend<BaseResponse>("ann|secret", "v2/player/update_player_data", new { username = "Bell Ringer" });
        LetAnnAsk();
        var ann = Requests().Single(player => player.friend_uid == "ann");
        Ask<BaseFriendResponse>(answered => APIHelper.AcceptFriend(Only(ann), answered));
        OpenList();
        Look("ann");
        LetSend<BaseFriendResponse>("ann|secret", $"friend/unfriend?friend_uid={DBHelper.GetPlayerId()}", new { });
        Seconds(after);
        Press(button);
        if (PopupGiveUp.IsOpen) Press("m_BtnLeft");
        Assert.Equal(words, Toast.instance?.Text);
    }

    [Fact]
    public void WhomASearchFindsIsAskedOnce()
    {
        OpenList();
        var friend = Friends()[0];
        Press("m_AddFriendBtn");
        Assert.NotNull(Shown("btnAddFriend"));
        Assert.NotNull(Shown("m_BtnShowMore"));
        Part<TextField>("m_SearchFriendInputField").Text = friend.username;
        Press("btnSearch");
        Assert.Null(Shown("m_BtnShowMore"));
        Assert.Null(Shown("btnAddFriend", Rows.Find(row => row.m_FriendUID == friend.friend_uid)?.Object));

        // Nor is one who has yet to answer.
        var stranger = Some(Ask<SearchFriendResponse>(answered => APIHelper.SearchFriend("", 20, 1, answered)).data).friends[0];
        Part<TextField>("m_SearchFriendInputField").Text = stranger.username;
        Press("btnSearch");
        Press(Some(Shown("btnAddFriend", Row())));
        Seconds(1);
        Assert.Equal((null, true), (Shown("btnAddFriend", Row()), Words(Row()).Contains("Asked")));

        SceneObject? Row() => Rows.Find(row => row.m_FriendUID == stranger.friend_uid)?.Object;
    }

    [Fact]
    public void EverybodySeesWhichHeroAPlayerPlays()
    {
        string own = DBHelper.GetPlayerId();
        var witch = DBPlayerHero.New(own, "Witch");
        DBHelper.SavePlayerHero(witch);
        TaskCreator.AddTaskUpdateHeroId(witch.uid);
        GamePlayerPrefs.SaveCurHeroID(witch.uid);
        PlayUntil(() => Queued().Count == 0, 60);
        var profile = Ask<GetFriendDetailResponse>(answered => APIHelper.GetFriendDetail(own, answered)).data;
        Assert.Equal("Witch", profile?.playerCurrentHero?.hero_name_code);
    }

    [Fact]
    public void TheHomeTellsWithinHalfAMinuteWhoWantsToBeAFriend()
    {
        foreach (var player in Requests()) Ask<BaseFriendResponse>(answered => APIHelper.DeclineFriend(Only(player), answered));
        GoHome();
        TurnOffersAway();
        Seconds(1);
        Assert.Equal(0, State.friend_have_request);
        LetAnnAsk();
        Seconds(30);
        Assert.Equal(1, State.friend_have_request);
        Assert.True(Shown("btnFriend", Scenes.Root)?.Object.GetInChildren<CountBadge>()?.IsLive);
    }

    [Fact]
    public void StaminaOfOneWhoIsNoFriendAnyMoreCallsNobody()
    {
        OpenList();
        LetAnnAsk();
        var ann = Requests().Single(player => player.friend_uid == "ann");
        Ask<BaseFriendResponse>(answered => APIHelper.AcceptFriend(Only(ann), answered));
        LetSend<FriendGiveGiftResponse>("ann|secret", "friend/give-gift", new { friend_uid = DBHelper.GetPlayerId(), gift = "stamina" });
        Ask<BaseFriendResponse>(answered => APIHelper.RemoveFriend("ann", answered));
        foreach (var gift in Gifts().Where(gift => gift.sender != "ann")) State.friend_claim_gift_list.AddOnce(gift.sender);
        FriendManager.getInstance().UpdateDataFriend();
        Seconds(1);
        Assert.Equal(0, State.friend_can_receive_gift);
    }

    [Fact]
    public void AnOpenListShowsSoonWhoHasBecomeAFriend()
    {
        OpenList();
        LetAnnAsk();
        var ann = Requests().Single(player => player.friend_uid == "ann");
        Ask<BaseFriendResponse>(answered => APIHelper.AcceptFriend(Only(ann), answered));
        Seconds(12);
        Assert.Contains("ann", Rows.Select(row => row.m_FriendUID));

        // And what he sends.
        int waiting = Live("m_BtnClaimGift").Count();
        LetSend<FriendGiveGiftResponse>("ann|secret", "friend/give-gift", new { friend_uid = DBHelper.GetPlayerId(), gift = "stamina" });
        Seconds(12);
        Assert.Equal(waiting + 1, Live("m_BtnClaimGift").Count());
    }

    [Fact]
    public void AnOpenPageShowsWithinHalfAMinuteWhoWantsToBeAFriend()
    {
        foreach (var player in Requests()) Ask<BaseFriendResponse>(answered => APIHelper.DeclineFriend(Only(player), answered));
        GoHome();
        TurnOffersAway();
        OpenList();
        PopupAddFriend.Open();
        PopupAddFriend.getInstance().ShowPanelRequest();
        Seconds(1);
        Assert.DoesNotContain("ann", Live<FriendListItem>().Select(row => row.m_FriendUID));
        LetAnnAsk();
        Seconds(30);
        Assert.Contains("ann", Live<FriendListItem>().Select(row => row.m_FriendUID));

        static IEnumerable<T> Live<T>() where T : Component => SceneObject.FindAll<T>().Where(part => part.IsLive);
    }

    [Fact]
    public void WhatASearchHasFoundFollowsWhatBecomesOfARequest()
    {
        LetSend<BaseResponse>("ann|secret", "v2/player/update_player_data", new { username = "Bell Ringer" });
        OpenList();
        Press("m_AddFriendBtn");
        Part<TextField>("m_SearchFriendInputField").Text = "Bell Ringer";
        Press("btnSearch");

        // Asked from the profile, and accepted while the list is open.
        Rows[0].OnClickGetDetail();
        Seconds(1);
        Press("m_AddFriendBtn");
        Escape();
        Assert.Contains("Asked", Words(Rows[0].Object));
        LetAnnAsk();
        Seconds(12);
        Assert.Contains("Your friend", Words(Rows[0].Object));
    }

    [Fact]
    public void TheProfileOfOneWhoHasAskedSaysYesToHim()
    {
        LetAnnAsk();
        Look("ann");
        Assert.Equal("Accept friend", Shown("m_AddFriendBtn")?.Caption?.Text);
        Press("m_AddFriendBtn");
        Assert.Equal((null, true), (Shown("m_AddFriendBtn"), Friends().Exists(friend => friend.friend_uid == "ann")));
    }

    [Fact]
    public void AFriendsProfileShowsHisClan()
    {
        var joined = LetSend<BaseClanResponse>("ann|secret", "clan/auto-join", new { });
        Look("ann");
        Assert.Contains(joined.data!.clan!.clan_name, Words(PopupManager.Top!.Object));
    }

    [Fact]
    public void WhoAsksSomebodyThatHasAskedHimHearsThatTheyAreFriends()
    {
        OpenList();
        LetAnnAsk();
        Assert.True(Await(FriendCalls.AddFriend(PopupFriendList.getInstance(), "ann", "Bell Ringer")));
        Seconds(1);
        Assert.Equal(("You and Bell Ringer are friends now.", true), (Toast.instance?.Text, Rows.Exists(row => row.m_FriendUID == "ann")));
    }

    [Fact]
    public void OfTwoWhoAskEachOtherAtOnceBothHearThatTheyAreFriends()
    {
        LetSend<BaseResponse>("ann|secret", "v2/player/update_player_data", new { username = "Bell Ringer" });
        OpenList();
        Assert.True(Await(FriendCalls.AddFriend(PopupFriendList.getInstance(), "ann", "Bell Ringer")));
        Assert.Equal("Request sent to Bell Ringer. Now it's their turn.", Toast.instance?.Text);
        LetAnnAsk();
        Seconds(2);
        Assert.Equal(("You and Bell Ringer are friends now.", true), (Toast.instance?.Text, Rows.Exists(row => row.m_FriendUID == "ann")));
    }

    /// <summary>Be it that the list looks for itself, or that he takes the stamina that he still sees.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseFriendGoesIsToldWhyHisRowDoes(bool takesGift)
    {
        LetSend<BaseResponse>("ann|secret", "v2/player/update_player_data", new { username = "Bell Ringer" });
        LetAnnAsk();
        var ann = Requests().Single(player => player.friend_uid == "ann");
        Ask<BaseFriendResponse>(answered => APIHelper.AcceptFriend(Only(ann), answered));
        LetSend<FriendGiveGiftResponse>("ann|secret", "friend/give-gift", new { friend_uid = DBHelper.GetPlayerId(), gift = "stamina" });
        OpenList();
        LetSend<BaseFriendResponse>("ann|secret", $"friend/unfriend?friend_uid={DBHelper.GetPlayerId()}", new { });
        if (takesGift)
        {
            Press(Some(Shown("m_BtnClaimGift", Rows.Find(row => row.m_FriendUID == "ann")?.Object)));
            SeeThrough(() => PopupManager.Top is PopupFriendList);
        }
        PlayUntil(() => Toast.IsOpen, 12);
        Assert.Equal("Bell Ringer isn't your friend any more.", Toast.instance?.Text);
        Seconds(1);
        Assert.Equal((takesGift ? Each : 0, false), (Won, Rows.Exists(row => row.m_FriendUID == "ann")));
    }

    /// <summary>An unreadable day is a missing one, and any other date is a new day.</summary>
    [Theory]
    [InlineData("01/04/2027 00:00:00", false)]
    [InlineData("01/03/2027 00:00:00", true)]
    [InlineData("01/05/2027 00:00:00", true)]
    [InlineData("soon", true)]
    [InlineData("", true)]
    public void ADateBeginsOneGiftDay(string stored, bool isNew)
    {
        UserData.SetDataString(FriendUtils.friend_gift_time, stored);
        State.friend_send_gift_list = ["ann"];
        Assert.Equal(isNew, FriendUtils.CheckFriendGiftTime());
        Assert.Equal(isNew ? 0 : 1, State.friend_send_gift_list.Count);
        Assert.False(FriendUtils.CheckFriendGiftTime());
        Assert.Equal("01/04/2027 00:00:00", UserData.GetDataString(FriendUtils.friend_gift_time));
    }

    static List<FriendListItem> Rows => [.. PopupManager.Top!.Object.GetAllInChildren<FriendListItem>().Where(row => row.IsLive)];

    /// <summary>The buttons of that name which can be pressed.</summary>
    static IEnumerable<Button> Live(string name) => PopupManager.Top!.Object.GetAllInChildren<Button>()
        .Where(button => button is { IsLive: true, Interactable: true } && button.Object.Name == name);

    static void Look(string uid)
    {
        PopupFriendInfo.OpenFromList(uid);
        Seconds(1);
        Assert.True(PopupFriendInfo.IsOpen);
    }

    static string Only(FriendData player) => Json.Write(new { type = 1, friends = new[] { new { player.id, player.friend_uid } } });

    static void LetAnnAsk() => LetSend<AddFriendResponse>("ann|secret", "friend/add-friend", new { friend_uid = DBHelper.GetPlayerId() });

    static void OpenList()
    {
        PopupFriendList.Open();
        Seconds(1.5f);
    }

    T Ask<T>(Action<Answered<T>> request) where T : BaseResponse => Some(Await(APIService.Awaited(request)).response);

    List<FriendData> Friends() => Some(Ask<GetListFriendResponse>(APIHelper.GetListFriend).data);

    List<FriendData> Requests() =>
        Some(Ask<GetListFriendRequestResponse>(answered => APIHelper.GetListFriendRequest(20, 1, answered)).data).friends;

    List<FriendGiftData> Gifts() => Some(Ask<FriendListGiftGivenResponse>(APIHelper.GetListGift).data);

    /// <summary>The server does it so often without being heard.</summary>
    void Lose(string path, int times) => m_Server.Fault = request =>
        request.Path.EndsWith(path) && times-- > 0 ? new Fault(FaultKind.LostReply) : null;

    void PressRetry()
    {
        PlayUntil(() => PopupMessage.IsOpen, 60);
        Seconds(0.5f);
        Press("m_BtnRight");
    }
}
