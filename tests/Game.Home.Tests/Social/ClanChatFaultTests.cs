using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The chat while its line breaks, and its answers come late, twice or never.</summary>
public sealed class ClanChatFaultTests : ClanTest
{
    /// <summary>The level of the first piece that the other member gives; each has one of its own, which tells them apart.</summary>
    const int FirstLevel = 60;

    readonly List<string> m_Given = [];
    int m_Offered, m_Clan;
    string m_OtherToken = "", m_Answer = "";

    [Theory]
    [InlineData(FaultKind.Crash, false)]
    [InlineData(FaultKind.ErrorCode, false)]
    [InlineData(FaultKind.BrokenBody, true)]
    public void WordsThatNeverArrivedStandInTheFieldAgain(FaultKind fault, bool arrived)
    {
        Begin();
        Found("Lanterns");
        Press("btnChat");
        var field = Part<TextField>("inputField");
        field.Text = "hello";
        Server.Switches.Fault = request => request.Path == "/chat/chat_to_clan_room" ? new Fault(fault, 1) : null;
        Press("btnSend");
        Server.Switches.Fault = null;
        Seconds(6);

        Assert.Equal(arrived ? "" : "hello", field.Text);
        if (!arrived) Press("btnSend");
        Seconds(1);
        Assert.Single(PopupManager.Top!.Object.GetInChildren<ChatMessageListAdapter>()!.Data, line => line.Text == "hello");
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void WhoPlaysOnAnotherDeviceNowHearsSoInTheChatAndComesBackAtHomeByTheNextKey(bool hasFriends, bool isInChat)
    {
        if (hasFriends) Begin();
        else
        {
            MeetTheServer();
            Arrive();
        }
        Assert.Equal(hasFriends, GameFeaturesUtils.IsUnlockedFeature(GameFeature.Friends));
        if (isInChat)
        {
            Found("Lanterns");
            Press("btnChat");
        }
        var identity = Ask<IdentityResponse>(done => APIHelper.CreateIdentity("Mira", "seven wet bells", "fox", done))
            .data!.ToLoginData(LoginProvider.Facebook);
        Assert.True(Await(LoginManager.LoginToServer(identity), 60).Success);
        PlayUntil(HasSentAll, 60);
        identity.update_type = 2;
        Ask<FBLoginResponse>(done => APIHelper.LoginWithIdentityAlone(identity, done));
        if (isInChat)
        {
            PlayUntil(() => PopupMessage.IsOpen, 5);
            Assert.Equal(ErrorMgr.getErrorCodeString(ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE), PopupMessage.instance?.Message);
            return;
        }

        // He has nothing to send there, and yet the device learns of it.
        PlayUntil(() => UpdateTaskMgr.getInstance().IsSentAway, 30);
        Seconds(1);
        Tap(Key.Shift);
        PlayUntil(() => !UpdateTaskMgr.getInstance().IsSentAway, 10);
        PlayUntil(HasSentAll, 30);
        Assert.False(PopupMessage.IsOpen);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void AStormLosesAndDoublesNoGift(int seed)
    {
        Begin();
        Found("Lanterns");
        m_Clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        m_OtherToken = LetJoin("friend", m_Clan);

        var weather = new Random(seed);
        FaultKind[] kinds =
        [
            FaultKind.Silence, FaultKind.LostReply, FaultKind.Delay, FaultKind.Twice, FaultKind.ErrorCode, FaultKind.BrokenBody, FaultKind.Crash,
        ];
        int strikes = 0;
        for (int turn = 0; turn < 50; turn++)
        {
            Server.Switches.Fault = null;
            if (weather.Next(3) == 0) OfferAsOther();
            if (weather.Next(6) == 0) TakeAsOther();
            if (weather.Next(12) == 0) Restart();
            if (Scenes.Current != SceneConfig.SCENE_GUILD) VisitClan();
            if (Shown("btnChat") is { } chat) Press(chat);

            Server.Switches.Fault = request => request.Path.StartsWith("/chat/") && weather.Next(2) == 0
                ? new Fault(kinds[strikes++ % kinds.Length], weather.Next(1, 6))
                : null;
            Platform.Reachable = weather.Next(8) > 0;
            if (weather.Next(4) == 0) GivePiece();
            else if (Shown("m_BtnTake") is { } take) Controls.Click(take);
            Seconds(weather.Next(1, 8) / 2f);
            Platform.Reachable = true;
            SeeAllThrough();
        }

        Server.Switches.Fault = null;
        Restart();
        VisitClan();
        Seconds(3);
        SeeAllThrough();
        AssertEachPieceIsInOnePlace();
        Assert.True(strikes > kinds.Length);
    }

    void AssertEachPieceIsInOnePlace()
    {
        var gifts = History().FindAll(line => line.content?.gifts is not null);
        var bag = DBHelper.GetList<DBPlayerEquipmentItem>();
        for (int level = FirstLevel; level < FirstLevel + m_Offered; level++)
        {
            var line = Assert.Single(gifts, gift => gift.content!.gifts!.level == level);
            Assert.Equal(line.content!.received_by == DBHelper.GetPlayerId() ? 1 : 0, bag.Count(piece => piece.level == level));
        }
        Assert.NotEmpty(m_Given);
        foreach (string piece in m_Given)
            Assert.Equal(bag.Exists(row => row.uid == piece) ? 0 : 1, gifts.Count(gift => gift.content!.gifts!.item_id == piece));
        Assert.Empty(Clan.offered_gifts);
        Assert.Contains(bag, piece => piece.level >= FirstLevel);
        Assert.All(Clan.asked_gifts, asked => Assert.Contains(gifts, gift => gift.Number == asked.message_id && gift.content!.is_received_gift == 0));
    }

    void GivePiece()
    {
        PopupClanSendGift.getInstance().Show(m_Clan);
        Seconds(0.6f);
        if (PopupManager.Top?.Object.GetAllInChildren<ItemSelectWrapper>()
            .FirstOrDefault(cell => cell.IsLive && cell.Item?.m_Level < FirstLevel) is not { } cell) return;

        Press(cell.Object.GetInChildren<Pressable>());

        // A piece that he has won may be shown at any moment, above all else.
        if (Shown("btnGift") is not { } give) return;
        m_Given.Add(cell.Item!.m_Uid);
        Press(give);
        if (Shown("m_BtnLeft") is { } yes) Press(yes);
    }

    void OfferAsOther()
    {
        int level = FirstLevel + m_Offered++;
        var gifts = new { player_uid = "friend", name_code = "Crossbow", rarity = 15, level, item_id = $"spare {level}", is_received_gift = 0 };
        SayAsOther("chat_to_clan_room", new { clan_id = m_Clan, content = new { type = "gift", gifts } });
    }

    void TakeAsOther()
    {
        if (History().Find(line => line is { player_uid: not "friend", content: { gifts: not null, is_received_gift: 0 } }) is { } gift)
            SayAsOther("gift_received", new { messageId = gift.Number });
    }

    List<ClanChatMessageData> History()
    {
        SayAsOther("get_chat_clan_room", null);
        return Json.Read<ClanChatMessageResponse>(m_Answer)!.data!;
    }

    // His game is another one, and his line a good one.
    void SayAsOther(string name, object? argument)
    {
        var line = Server.Connect(m_OtherToken, Clock.UtcNow, (_, answer) => m_Answer = answer)!;
        Assert.True(Server.Hear(line, name, argument is null ? "" : Json.Write(argument), Clock.UtcNow));
        Server.Disconnect(line);
    }

    static void SeeAllThrough()
    {
        for (int count = 0; count < 20 && PopupManager.Top is { } top and not PopupClanChat; count++)
        {
            Controls.Tap(top is Meta.Rewards.PopupChestOpen2 ? Key.Enter : Key.Escape);
            Seconds(0.6f);
        }
    }
}
