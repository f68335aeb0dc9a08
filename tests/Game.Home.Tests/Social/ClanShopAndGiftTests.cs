using System.Text.RegularExpressions;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.LocalServer;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>What the clan's coins and the gifts of its members buy and bring, also when answers get lost or another was quicker.</summary>
public sealed partial class ClanShopAndGiftTests : ClanTest
{
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(3, false)]                      // the player is told that it failed, and finds his ware later
    [InlineData(0, true)]
    public void AWareIsPaidAndGrantedOnce(int lostReplies, bool isKilled)
    {
        Begin();
        Join();
        VisitClan();
        int coins = Coins();
        Press("btnClanShop");
        Seconds(1);
        if (lostReplies > 0) LoseReplies("update-player-clan-token", lostReplies);
        Controls.Click(Shown("m_BtnBuy")!);
        for (int retry = 0; retry < Math.Min(lostReplies, 2); retry++) Retry();
        if (isKilled)
        {
            PlayUntil(() => Coins() < coins);
            Restart();
        }
        Seconds(8);
        Server.Switches.Fault = null;
        SeeAllThrough();

        VisitClan();
        Press("btnClanShop");
        Seconds(2);
        SeeAllThrough();
        Assert.Equal((1, DBHelper.GetListDBClanShopItem()[0].price), (Clan.clan_shop_buy.Values.Sum(), coins - Coins()));
        Assert.Empty(Clan.sent_purchases);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void AStormLosesAndDoublesNoCoin(int seed)
    {
        Begin();
        Join();
        VisitClan();
        int coins = Coins();
        var weather = new Random(seed);
        FaultKind[] faults = [FaultKind.Silence, FaultKind.LostReply, FaultKind.BrokenBody, FaultKind.Twice, FaultKind.Status500];
        Server.Switches.Fault = request => request.Path.Contains("clan-token") && weather.Next(3) > 0
            ? new Fault(faults[weather.Next(faults.Length)])
            : null;
        for (int purchase = 0; purchase < 6; purchase++)
        {
            Press("btnClanShop");
            Controls.Click(Shown("m_BtnBuy") ?? (Component)Scenes.Root!.Get<Canvas>()!);
            for (int seconds = 0; seconds < 30; seconds++)
            {
                Seconds(1);
                if (Shown("m_BtnRight") is { } retry) Controls.Click(retry);
            }
            SeeAllThrough();
        }

        Server.Switches.Fault = null;
        Press("btnClanShop");
        Seconds(20);
        SeeAllThrough();
        int price = DBHelper.GetListDBClanShopItem()[0].price;
        Assert.Equal((coins - Coins()) / price, Clan.clan_shop_buy.Values.Sum());
        Assert.Equal(0, (coins - Coins()) % price);
        Assert.InRange(Clan.clan_shop_buy.Values.Sum(), 1, 3);
    }

    [Theory]
    [InlineData("first", 1)]
    [InlineData("first", 1, "merge_material_gloves")]
    [InlineData("second", 0)]
    [InlineData("a server that names no taker", 1)]
    [InlineData("a break before the reply", 1)]
    [InlineData("a break before the request", 1)]
    public void AGiftComesToTheFirstWhoReachesForIt(string who, int expected, string piece = "SwordOfLight")
    {
        Begin();
        Found("Lanterns");
        int clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        LetGive(clan, piece);
        Press("btnChat");
        Seconds(1);
        int gear = Gear();

        var line = ClanChatSocketManager.getInstance().Manager!;
        var hear = line.Replied!;
        if (who.Contains("no taker")) line.Replied = (name, reply) => hear(name, Taker().Replace(reply, ""));
        if (who.Contains("break")) line.Replied = (_, _) => { };
        if (who == "second")
        {
            // Both reach for it before either hears of the other.
            var other = Newcomer(clan, "quicker");
            line.Replied = (_, _) => { };
            int gift = Clan.asked_gifts.Count;
            Server.Hear(other, "gift_received", Json.Write(new { messageId = GiftLine() }), Clock.UtcNow);
            Frames(2);
            line.Replied = hear;
            Assert.Equal(0, gift);
        }
        if (who.Contains("before the request")) Platform.Reachable = false;
        Press("m_BtnTake");
        Seconds(1);

        if (who.Contains("break"))
        {
            Platform.Reachable = false;
            Seconds(1);
            Platform.Reachable = true;
            SeeAllThrough();
            VisitClan();
            Seconds(8);
            SeeAllThrough();
            Press("btnChat");
            Seconds(1);
            if (who.Contains("request")) Press("m_BtnTake");
            Seconds(1);
        }
        SeeAllThrough();
        Assert.Equal((expected, 0), (Gear() - gear, Clan.asked_gifts.Count));
        Assert.Equal(expected, DBHelper.GetList<DBPlayerEquipmentItem>().Count(row => (row.e_name_code, row.rarity, row.level) == (piece, 2, 23)));
    }

    /// <summary>A gift is what another player's game says it is.</summary>
    [Theory]
    [InlineData("SwordOfLight", 2, 1000, 30)]
    [InlineData("SwordOfLight", 1000, 1, null)]
    [InlineData("merge_material_gloves", 1000, 1, null)]
    [InlineData("SwordOfNobody", 2, 1, null)]
    public void NoGiftIsBetterThanTheTablesAllow(string piece, int rarity, int level, int? taken)
    {
        Begin();
        Found("Lanterns");
        int gear = Gear();
        LetGive(Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id, piece, rarity, level);
        Press("btnChat");
        Tap(Key.Up);
        Press("btnGifts");
        Press("btnTakeGift");
        Seconds(1);
        Assert.Equal(taken is null, Shows("m_Nothing"));
        Escape();
        Assert.Equal(taken is null, Shown("m_BtnTake") is null);
        if (taken is null) return;

        Press("m_BtnTake");
        Seconds(1);
        SeeAllThrough();
        Assert.Equal((gear + 1, taken), (Gear(), DBHelper.GetList<DBPlayerEquipmentItem>()[^1].level));
    }

    [Fact]
    public void TheBackKeyClosesTheChatsMenuAndOnlyThenTheChat()
    {
        Begin();
        Found("Lanterns");
        Press("btnChat");
        Tap(Key.Up);
        Press("btnGifts");
        Tap(Key.Down);
        Assert.Equal("btnTakeGift", Focus.Selected?.Object.Name);
        Escape();
        Assert.Equal((true, false), (PopupManager.Top is PopupClanChat, Shows("dropList")));
        Escape();
        Assert.IsNotType<PopupClanChat>(PopupManager.Top);
    }

    [Fact]
    public void TheOpenPageOfGiftsShowsWhatSomebodyGives()
    {
        Begin();
        Found("Lanterns");
        int clan = Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id;
        Press("btnChat");
        PopupClanReceiveGift.Open();
        Seconds(1);
        Assert.DoesNotContain(PopupManager.Top!.Object.GetAllInChildren<ItemSelectWrapper>(), cell => cell.IsLive);
        LetGive(clan, "SwordOfLight");
        Seconds(1);
        Assert.Single(PopupManager.Top!.Object.GetAllInChildren<ItemSelectWrapper>(), cell => cell.IsLive);
    }

    [Fact]
    public void WhoHasPickedAllThatHeMayGiveHearsHowManyThatAre()
    {
        Begin();
        Found("Lanterns");
        DBHelper.ReplaceItems(Enumerable.Range(0, 6).Select(_ => GearShare.NewPiece("OldSword", ItemRarity.Common)));
        PopupClanSendGift.getInstance().Show(Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id);
        Seconds(1);
        var cells = PopupManager.Top!.Object.GetAllInChildren<ItemSelectWrapper>().FindAll(cell => cell.IsLive);
        foreach (var cell in cells.Take(5)) Press(cell.Get<Button>());

        Assert.Equal(4, cells.Count(cell => cell.Status == ItemFuseStatus.OnCheck));
        Assert.Equal("Choose up to 4 pieces.", Toast.instance?.Text);
    }

    [Fact]
    public void WhatIsEasiestToSpareStandsFirstAmongItsGrade()
    {
        Begin();
        Found("Lanterns");
        var (raised, plain) = (GearShare.NewPiece("OldSword", ItemRarity.Rare, level: 30), GearShare.NewPiece("OldSword", ItemRarity.Rare));
        var common = GearShare.NewPiece("OldSword", ItemRarity.Common);
        DBHelper.ReplaceItems([common, raised, plain]);
        PopupClanSendGift.getInstance().Show(Ask<CheckClanInfoResponse>(APIHelper.CheckClanInfo).data!.id);
        Seconds(1);
        var offered = PopupManager.Top!.Object.GetAllInChildren<ItemSelectWrapper>()
            .FindAll(cell => cell.IsLive).ConvertAll(cell => cell.Item!.m_Uid);
        Assert.Equal([plain.uid, raised.uid, common.uid], offered);
    }

    static void LetGive(int clan, string piece, int rarity = 2, int level = 23)
    {
        var gifts = new { player_uid = "x", name_code = piece, rarity, level, item_id = "spare", is_received_gift = 0 };
        string line = Json.Write(new { clan_id = clan, content = new { type = "gift", gifts } });
        Server.Hear(Newcomer(clan), "chat_to_clan_room", line, Clock.UtcNow);
    }

    static int Gear() => DBHelper.GetList<DBPlayerEquipmentItem>().Count;

    static int GiftLine() => PopupManager.Top!.Object.GetInChildren<ChatMessageListAdapter>()!.Data.First(line => line.Gift is not null).messageID;

    static void SeeAllThrough()
    {
        for (int count = 0; count < 20 && PopupManager.Top is { } top; count++)
        {
            Controls.Tap(top is PopupChestOpen2 ? Key.Enter : Key.Escape);
            Seconds(0.6f);
        }
    }

    static ChatClient Newcomer(int clan, string name = "giver") => Server.Connect(LetJoin(name, clan), Clock.UtcNow, (_, _) => { })!;

    [GeneratedRegex("\"(received_by|term)\":\"[^\"]*\",?")]
    private static partial Regex Taker();
}
