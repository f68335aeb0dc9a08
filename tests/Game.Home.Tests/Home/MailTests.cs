/*
 * Follows letters through the mailbox: their order and badge, claiming and deleting gifts, expiry,
 * and the buttons of notices. Some tests put letters made by Letter straight into the local data,
 * others call MeetTheServer and work with what the local server sends. OpenLetter goes from the
 * home through the mailbox to one letter, so GoHome has to come before it. Marks for read, claimed
 * and deleted letters are kept in State, apart from the letters themselves.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class MailTests : HomeTest
{
    /// <summary>
    /// A type other than GiftType, so Letter gives it no gift.
    /// </summary>
    const int Notice = 3;

    static int Badge => HomeDoors.Of(GameFeature.Mail)?.CountWaiting() ?? 0;

    [Fact]
    public void WhatCallsComesFirstAndTheDevicesOwnMarksCount()
    {
        var unreadable = Letter(5, DBMail.GiftType);
        unreadable.gift = null;
        unreadable.createdAt = Clock.UtcNow;
        DBHelper.AddNewItems([Letter(1), Letter(2, DBMail.GiftType), Letter(3, DBMail.GiftType), Letter(4, days: -1), unreadable]);
        DBHelper.AddNewItems([Letter(6), Letter(12)]);
        foreach (int id in new[] { 12, 2, 3, 5, 12 }) MailUtils.SetMailRead(id);
        MailUtils.SetMailRewardReceive(3);
        MailUtils.SetMailDelete(6);

        // 2 and 1 still call: 2 is read but its gift is not taken, and 1 is unread. The rest
        // follow, with 5 among them because it has no gift to take. 4 has expired and 6 is
        // deleted, so both are missing. The badge counts the two that call, and reading 12 twice
        // stores it once.
        Assert.Equal([2, 1, 5, 12, 3], MailUtils.GetShownMails().Select(mail => mail.id));
        Assert.Equal((2, "12,2,3,5"), (Badge, State.mail_read));
    }

    [Fact]
    public void AGiftIsPaidOnceAcrossAKillDuringItsShowAndThenDeleted()
    {
        MeetTheServer();
        GoHome();
        int waiting = Badge;
        long ruby = Data.ruby;
        Assert.True(waiting > 0);

        OpenLetter(1);
        // The connection is cut before the claim, and the game is killed before the reward has
        // finished showing. The claim must survive on the device and be paid once when the server
        // is back: 50 ruby, not 0 or 100.
        Platform.Reachable = false;
        Press("btnAction");
        KillAndStart();
        Platform.Reachable = true;
        GoHome();

        Assert.Equal((ruby + 50, waiting - 1), (Data.ruby, Badge));
        OpenLetter(1);
        Assert.Contains("Claimed", Words(PopupManager.Top?.Object));
        // On a claimed letter the same button deletes. Ruby stays as it was, the cell disappears,
        // and the server's own list no longer holds the letter.
        Press("btnAction");
        Assert.Equal((ruby + 50, null), (Data.ruby, CellOf(1)));
        var onServer = Await(APIService.Awaited<V2_GetMailResponse>(APIHelper.GetMail)).response?.data;
        Assert.DoesNotContain(Some(onServer), mail => mail.id == 1);
    }

    [Fact]
    public void TheBoxAsksForLettersThatDidNotComeOnArrival()
    {
        MeetTheServer();
        var server = Some(ServerLink.Current.Local);
        // Fails the mail request alone, so the arrival otherwise goes through and simply leaves
        // the box empty.
        server.Switches.Fault = request => request.Path.EndsWith("get_mail") ? new Fault(FaultKind.Status500) : null;
        GoHome();
        Seconds(1);
        Assert.Equal(0, Badge);
        server.Switches.Fault = null;
        PopupMailbox.Open();
        Seconds(1);
        Assert.True(Badge > 0 && !Shows("m_LayoutMailEmpty"));
    }

    [Fact]
    public void ALetterCountsDownItsLastTenDaysAndPaysNothingAfterThem()
    {
        // The two letters lie on either side of the limit: 9.99 days are 9 days and almost 24
        // hours, shown as "9d 23h", while 10.01 days show no countdown yet.
        DBHelper.AddNewItems([Letter(1, DBMail.GiftType, days: 9.99), Letter(2, days: 10.01)]);
        GoHome();
        OpenLetter(1);
        Assert.Contains("Gone in: 9d 23h", Words(CellOf(1)?.Object));
        Assert.DoesNotContain(Words(CellOf(2)?.Object), words => words.StartsWith("Gone"));

        // Both letters expire while the first is open. The button must pay nothing, and the rule
        // behind it must refuse the claim too when called directly.
        Clock.Fake(Clock.UtcNow.AddDays(11));
        Press("btnAction");
        Assert.Equal(0, OfflineLogic.ReceiveMailReward(DBHelper.GetList<DBMail>()[0]).success);
        Escape();

        Assert.Equal(("", true), (State.mail_rewards, Shows("m_LayoutMailEmpty")));
    }

    [Fact]
    public void LettersKeepTheirPlacesUntilTheBoxIsOpenedAgain()
    {
        DBHelper.AddNewItems([Letter(1), Letter(2, DBMail.GiftType), Letter(3, DBMail.GiftType)]);
        GoHome();
        OpenLetter(3);
        Press("btnAction");
        SeeThrough(() => PopupManager.Top is PopupMailContent);
        Escape();
        DBHelper.AddNewItem(Letter(4));
        Messages.Post(GameEvent.MAIL_RELOAD);
        Seconds(0.1f);
        // The claimed letter 3 keeps its place while the box is open, even though a reload has
        // just put 4 on top. Reopening the box sorts again and sends 3 to the end.
        Assert.Equal([4, 3, 2, 1], Shown());

        Escape();
        Press("btnMail");
        Assert.Equal([4, 2, 1, 3], Shown());

        // Reads the order from the screen rather than from the data: a greater Y is higher up, so
        // sorting downwards lists the cells from top to bottom.
        static List<int> Shown() => [.. SceneObject.FindAll<ItemMail>().Where(cell => cell.IsLive)
            .OrderByDescending(cell => cell.Object.Position.Y).Select(cell => cell.Mail?.id ?? 0)];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWelcomeTellsOfAGiftOnlyWhileOneWaits(bool isTaken)
    {
        DBHelper.AddNewItems([Letter(1), Letter(2, DBMail.GiftType)]);
        // A claimed gift no longer waits, so the same letters must then bring no thank-you
        // reminder.
        if (isTaken) MailUtils.SetMailRewardReceive(2);
        GoHome();
        List<string> shown = [];
        Reminders.getInstance().Shown += reminder => shown.Add(reminder.Title);
        LocalNotificationMgr.getInstance().SendNoti_WelcomeMsg();
        Seconds(12);
        Assert.Equal(!isTaken, shown.Contains("Thank you for playing"));
    }

    [Fact]
    public void AGiftThatCannotBeReadHasNoButton()
    {
        var letter = Letter(1, DBMail.GiftType);
        // The JSON is valid but names nothing except moonbeams, and such a gift must not offer a
        // claim.
        letter.gift = Json.Read<OfferData>("""{"moonbeams": 3}""");
        DBHelper.AddNewItem(letter);
        GoHome();
        OpenLetter(1);
        Assert.Null(Shown("btnAction"));
    }

    /// <summary>
    /// A null address means that nothing was opened outside the game. The web address opens and the
    /// file address does not, though the letter stays in both cases. A closed battle pass gives an
    /// info popup, "mail" returns to the box, and "load_out" leaves no popup at all.
    /// </summary>
    [Theory]
    [InlineData("", "", nameof(PopupMailbox), null)]
    [InlineData("url", "https://example.org/", nameof(PopupMailContent), "https://example.org/")]
    [InlineData("url", "file:///bin/sh", nameof(PopupMailContent), null)]
    [InlineData("go_to", "battle_pass", nameof(PopupSmallInfo), null)]
    [InlineData("go_to", "mail", nameof(PopupMailbox), null)]
    [InlineData("go_to", "load_out", null, null)]
    public void ANoticesButtonLeadsWhereItMay(string type, string action, string? top, string? opened)
    {
        string? address = null;
        Platform.Opening += url => address = url;
        var letter = Letter(1);
        letter.data = new MailData { action_type = type, action = action };
        DBHelper.AddNewItem(letter);
        GoHome();
        OpenLetter(1);

        Press("btnAction");

        Assert.Equal((top, opened), (PopupManager.Top?.GetType().Name, address));
    }

    [Theory]
    [InlineData(Key.Down, Key.Up)]
    [InlineData(Key.PadDown, Key.PadUp)]
    public void ALongLetterIsReadToItsEndByKeys(Key down, Key up)
    {
        var letter = Letter(1);
        letter.content = string.Join('\n', Enumerable.Repeat("More bells.", 20));
        DBHelper.AddNewItem(letter);
        GoHome();
        OpenLetter(1);
        var paper = Some(PopupManager.Top?.Object.GetInChildren<ScrollView>());
        // Makes sure that the letter is longer than its window. With a range of zero both ends
        // would be the same and the keys would prove nothing.
        Assert.True(paper.Range.Y > 0);

        foreach (var (key, end) in new[] { (down, paper.Range.Y), (up, 0) })
        {
            for (int step = 0; step < 8; step++)
            {
                Controls.Tap(key);
                Seconds(0.5f);
            }
            Assert.Equal(end, paper.Scrolled.Y, 1f);
        }
    }

    [Fact]
    public void TheLettersFollowTheLanguage()
    {
        MeetTheServer();
        GoHome();
        Press("btnMail");
        // The box is already open when the language changes, so the visible cell has to be
        // rewritten. The expected title is looked up after the change.
        LanguageUtils.SetLanguage("pt");
        Seconds(1);
        Assert.Contains(Texts.Of("Mail/welcome_title"), Words(CellOf(1)?.Object));
    }

    /// <summary>
    /// Negative days make a letter that has already expired. Only the gift type carries a gift, of
    /// 10 gold.
    /// </summary>
    static DBMail Letter(int id, int type = Notice, double days = 30) => new()
    {
        id = id,
        email_type = type,
        title = $"Letter {id}",
        expire_time = Clock.UtcNow.AddDays(days),
        gift = type == DBMail.GiftType ? new OfferData { gold = 10 } : null,
    };

    /// <summary>
    /// Null when the letter has no live cell, which tests use to see that it is gone.
    /// </summary>
    static ItemMail? CellOf(int id) => SceneObject.FindAll<ItemMail>().FirstOrDefault(cell => cell.IsLive && cell.Mail?.id == id);

    static void OpenLetter(int id)
    {
        Press("btnMail");
        Press(CellOf(id)?.Get<Button>());
    }
}
