/*
 * Plays the referral feature through the real popups against the local server: the popup that
 * opens by itself, the ladder of rewards for friends who joined, and the entering of a friend's
 * code. The constructor meets the server, keeps its switches for faking friends and faults, and
 * replaces the reward table with a small ladder that the sums below rely on. Tests that enter a
 * code go through EnterCode, which leaves the answer still to be waited for. Server state and
 * client state are separate here, so a test has to let frames pass before it reads what an answer
 * changed.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class InvitationTests : HomeTest
{
    readonly Switches m_Server;

    public InvitationTests()
    {
        MeetTheServer();
        m_Server = Some(ServerLink.Current.Local).Switches;
        // The goals are 1, 3 and 5 friends, for 10, 20 and 30 rubies. The claiming test counts on
        // these numbers.
        DBHelper.ReplaceItems<DBReferralRewardsConfig>([Rung(1, 1, 10), Rung(2, 3, 20), Rung(3, 5, 30)]);
    }

    [Fact]
    public void ItOpensByItselfOnceADayInACalmVisit()
    {
        Data.level = 10;
        // 1440 minutes are 24 hours, so the jump of 25 hours halfway through the visits is just
        // enough to allow a second opening.
        Tune("minute_between_2_popup_invite_friend", "1440");
        Clear(4);
        // Features still waiting to be announced are marked as unlocked first, so that their
        // announcements don't take the place of the popup in a visit.
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        m_Server.ExtraReferrals = 1;
        List<bool> opened = [];
        // Eight visits on each side of the clock's jump. More than one opening within a half would
        // push the count above two, and a half without any would leave it below.
        for (int visit = 0; visit < 16; visit++)
        {
            if (visit == 8) Clock.Fake(Clock.UtcNow.AddHours(25));
            GoHome(SceneConfig.SCENE_SPLASH);
            Seconds(1);
            opened.Add(PopupReferFriend.IsOpen);
            TurnOffersAway();
        }
        Assert.Equal(2, opened.Count(isOpen => isOpen));
        Assert.Contains("!", Words(Shown("btnInviteFriend")?.Object));
    }

    [Fact]
    public void ItDoesNotFollowAnotherPopup()
    {
        Data.level = 10;
        Clear(4);
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        // The popup need not come on the first visit, so up to eight are tried, and the loop stops
        // with it still open.
        for (int visit = 0; visit < 8 && !PopupReferFriend.IsOpen; visit++) Return();
        Assert.True(PopupReferFriend.IsOpen);

        TurnOffersAway();
        // With the stored time cleared, the daily limit can't be the reason for its absence below.
        // Only the welcome popup, made due again on the next line, can hold it back.
        DBHelper.ClearOfferPopupTime(PopupReferFriend.OfferKey);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, false);
        Return();
        Assert.True(PopupWelcome.IsOpen);
        Escape();
        Seconds(1);
        // Nothing may open after the welcome is closed in the same visit. The next visit, with no
        // other popup before it, then brings the invitation.
        Assert.Null(PopupManager.Top);
        Return();
        Assert.True(PopupReferFriend.IsOpen);

        static void Return()
        {
            TurnOffersAway();
            GoHome(SceneConfig.SCENE_SPLASH);
            Seconds(1);
        }
    }

    [Fact]
    public void EachRungIsPaidOnceWhenEnoughFriendsHaveJoined()
    {
        m_Server.ExtraReferrals = 4;
        // The count known to the client is still zero here, so the four friends have to arrive
        // through RequestData below.
        PlayUntil(() => ReferFriendManager.getInstance().m_CountReferredFriend == 0);
        long before = Data.ruby;
        PopupReferFriend.Open();
        Seconds(1);
        PopupReferFriend.getInstance().RequestData();
        PlayUntil(() => Shown("btnClaim") is not null);
        // Four friends reach the goals 1 and 3 but not 5, so two rungs pay 10 + 20 = 30 rubies and
        // no third button may be left.
        for (int rung = 0; rung < 2; rung++)
        {
            var claim = Shown("btnClaim");
            Press(claim);
            // The same button is clicked again right after the press. A second payment for one
            // rung would show in the final sum of rubies.
            Controls.Click(claim!);
            SeeThrough(() => PopupManager.Top is PopupReferFriend);
        }
        Assert.Null(Shown("btnClaim"));
        Assert.Equal(before + 30, Data.ruby);
        Assert.False(DBHelper.CanShowReferralRewardsNoti());
    }

    [Fact]
    public void TheLadderClosesWhenItsFriendsCannotBeCounted()
    {
        PopupReferFriend.Open();
        // The connection goes only after the popup has opened, so it is the request for the count
        // that fails and closes it.
        Platform.Reachable = false;
        PopupReferFriend.getInstance().RequestData();
        PlayUntil(() => PopupMessage.IsOpen, 60);
        Assert.False(PopupReferFriend.IsOpen);
    }

    /// <summary>With no answer at first, with none at all until the next visit, and with the game killed in between.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(3, false)]
    [InlineData(3, true)]
    public void AFriendsCodePaysOnceWhateverBecomesOfTheAnswer(int lost, bool isKilled)
    {
        // Counts down the replies still to be lost. The path is tested first in the condition
        // below, so other requests don't use any up.
        int left = lost;
        m_Server.Fault = request => request.Path.EndsWith("referral-code") && left-- > 0 ? new Fault(FaultKind.LostReply) : null;
        long expected = Data.ruby + 200;
        EnterCode("townbell");
        // Each lost reply but the third brings a message whose right button tries again. With one
        // lost there is one retry; with three there are two, and the third loss is handled below.
        for (int tries = 0; tries < Math.Min(lost, 2); tries++)
        {
            PlayUntil(() => PopupMessage.IsOpen, 60);
            Seconds(0.5f);
            Press("m_BtnRight");
        }
        if (lost == 3)
        {
            PlayUntil(() => Shown("m_BtnMiddle") is not null, 60);
            // The player has not seen the reward yet, although the request was sent three times.
            // Opening the popup again, in the same game or after a restart, has to settle it.
            Assert.NotEqual(expected, Data.ruby);
            TurnOffersAway();
            if (isKilled) KillAndStart();
            PopupReferFriend.Open();
            Seconds(1);
        }
        SeeThrough(() => PopupManager.Top is PopupReferFriend);
        // Exactly 200 rubies more, however many times the code was sent: a retry that paid again
        // would give 400.
        Assert.Equal((expected, "townbell"), (Data.ruby, DBHelper.GetPlayer()?.referral_by));
        Assert.Null(Shown("m_BtnEnterReferralCode"));
    }

    [Fact]
    public void TheTownsLetterLeadsToTheFieldForItsCodeUntilOneWasEntered()
    {
        DBHelper.AddNewItem(new DBMail
        {
            id = 2,
            email_type = DBMail.InviteType,
            content = Texts.Of("Mail/invite_msg"),
            expire_time = Clock.UtcNow.AddDays(9),
        });
        // Level, cleared chapters and unlocked features are set before going home, so that the
        // visit is not taken up by introductions.
        Data.level = 10;
        Clear(4);
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        GoHome();
        TurnOffersAway();
        Assert.Contains("TOWNBELL", OpenLetter());
        Press("btnAction");
        PlayUntil(() => PopupEnterReferralCode.IsOpen);
        Seconds(1);
        // Typed in small letters although the letter shows capitals, so the case of the code must
        // not matter.
        Controls.Type("townbell");
        Frames(2);
        Press("m_BtnRedeem");
        SeeThrough(() => PopupManager.Top is PopupReferFriend);
        TurnOffersAway();

        // Once a code is stored, the same mail reads differently, and its button leads to the
        // ladder instead of the field.
        Assert.DoesNotContain("TOWNBELL", OpenLetter());
        Press("btnAction");
        PlayUntil(() => PopupReferFriend.IsOpen);
        Seconds(1);
        Assert.False(PopupEnterReferralCode.IsOpen);

        static string OpenLetter()
        {
            PopupMailContent.getInstance().Show(DBHelper.GetList<DBMail>().Single(mail => mail.id == 2));
            Seconds(1);
            return string.Concat(Words(PopupManager.Top?.Object));
        }
    }

    [Fact]
    public void AWrongCodeIsToldFromNoConnection()
    {
        EnterCode("NOBODY");
        Assert.Contains("That code doesn't fit", string.Concat(Words(PopupMessage.instance?.Object)));
        TurnOffersAway();

        Platform.Reachable = false;
        EnterCode("TOWNBELL");
        PlayUntil(() => PopupMessage.IsOpen, 60);
        Assert.DoesNotContain("That code doesn't fit", string.Concat(Words(PopupMessage.instance?.Object)));
        // Neither the refused code nor the one that got no answer may be stored as the player's
        // referrer.
        Assert.Equal("", DBHelper.GetPlayer()?.referral_by);
    }

    [Fact]
    public void WhoHasReadThatHisCodeDoesNotFitWritesOn()
    {
        EnterCode("NOBODY");
        Press("m_BtnMiddle");
        // Typing goes on without a click into the field, so closing the message must keep both the
        // text and the focus.
        Controls.Type("S");
        Frames(2);
        Assert.Equal("NOBODYS", Part<TextField>("edtReferralCode").Text);
    }

    [Fact]
    public void WhoeverEntersTheCodeOfAFriendThatHeHasBroughtHimselfIsToldWhyItFails()
    {
        // The player's own code has to be there before it can be handed to the friend on the next
        // line.
        PlayUntil(() => ReferFriendManager.getInstance().GetMyReferralCode() != "");
        // Ann enters the player's code straight at the server, which makes her his friend. Her
        // login is then answered only to read her own code, which he tries to enter in turn.
        LetSend<BaseResponse>("ann|secret", "v2/enter-referral-code", new { refer_code = ReferFriendManager.getInstance().GetMyReferralCode() });
        var login = new Request("GET", new Uri("http://town/auth/login_device?token=ann|secret"), [], "", Clock.UtcNow);
        var ann = Json.Read<LoginResponse>(Some(ServerLink.Current.Local).Answer(login).Body);
        EnterCode(ann!.data!.player!.refer_code);
        Assert.Contains("They're here thanks to you", PopupMessage.instance?.Message);
    }

    static void EnterCode(string code)
    {
        PopupReferFriend.Open();
        Seconds(1);
        Press("m_BtnEnterReferralCode");
        // The redeem button must be missing while the field is empty. It appears only after
        // typing, hence the two frames before the press.
        Assert.Null(Shown("m_BtnRedeem"));
        Controls.Type(code);
        Frames(2);
        Press("m_BtnRedeem");
    }

    /// <summary>
    /// The id also serves as reward_id, so each rung has its own reward and ids must not repeat.
    /// </summary>
    static DBReferralRewardsConfig Rung(int id, int goal, int rubies) => new()
    {
        id = id,
        reward_id = id,
        goal = goal,
        rewards = [new ItemRewardDataConfig { item_type = "ruby", amount = rubies }],
    };
}
