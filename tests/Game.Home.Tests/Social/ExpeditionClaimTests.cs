using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A chest of the expedition is paid exactly once, whatever happens on its way.</summary>
public sealed class ExpeditionClaimTests : ClanTest
{
    int m_ClanID;

    [Theory]
    [InlineData("nothing")]
    [InlineData("the reply is lost")]
    [InlineData("all replies are lost")]
    [InlineData("killed before the request")]
    [InlineData("killed before the reply")]
    [InlineData("killed as it is paid")]
    [InlineData("claimed elsewhere")]
    public void AChestIsPaidOnce(string what)
    {
        Begin(Stages);

        // What was left on the day before would be paid at the next start, too.
        State.GetDailyChallengeData().roundCleared = 0;
        Restart();
        WinAStage();
        (int coins, long gold) = (Coins(), Data.gold);
        OpenStages();

        // Another device was quicker, and has been paid.
        if (what == "claimed elsewhere")
        {
            string chest = Json.Write(new { reward_phase2 = new { chest_data = new[] { 0 } }, clan_id = m_ClanID });
            Ask<PlayerClanChallengeModeResponse>(answered => APIHelper.UpdatePlayerClanChallengeMode(chest, answered));
        }
        if (what.Contains("lost")) LoseReplies("update-player-clan-challenge-mode", what.StartsWith("all") ? 3 : 1);

        Controls.Click(Shown("m_BtnChest")!);
        if (what.Contains("lost")) Retry();
        if (what.StartsWith("all")) Retry();
        if (what.Contains("before the request")) PlayUntil(() => Clan.sent_chest_claims.Count == 1);
        if (what.Contains("before the reply")) PlayUntil(() => Chests().Count == 1);
        if (what.Contains("paid")) PlayUntil(() => Clan.sent_chest_claims.Count == 1);
        if (what.Contains("paid")) PlayUntil(() => Clan.sent_chest_claims.Count == 0);
        if (what.Contains("killed")) Restart();
        else Seconds(3);
        Server.Switches.Fault = null;

        // Later he looks again, and presses what there is to press.
        for (int visit = 0; visit < 2; visit++)
        {
            Seconds(4);
            LeaveAll();
            OpenStages();
            Seconds(2);
            SeeThrough(() => PopupManager.Top is PopupClanExpeditionNormalBattle);
            Controls.Click(Shown("m_BtnChest")!);
            Seconds(2);
            LeaveAll();
        }
        Seconds(5);
        Assert.Equal([0], Chests());
        Assert.Empty(Clan.sent_chest_claims);
        Assert.Equal(what == "claimed elsewhere" ? (0, 0) : (40, PrizeGold.Of(1200)), (Coins() - coins, Data.gold - gold));
    }

    [Fact]
    public void AChestLeftClosedIsWorthAsMuchInItsLetter()
    {
        Begin(Stages);
        WinAStage();
        Clock.Fake(Stages.AddDays(3));
        Ask<V2_GetMailResponse>(APIHelper.GetMail);

        var letter = Assert.Single(DBHelper.GetList<DBMail>(), letter => letter.title == Texts.Of("Mail/clan_chests_title"));
        Assert.Equal((40, PrizeGold.Of(1200)), (letter.gift!.clan_token, letter.gift.gold));
        Assert.Equal([0], Chests());
    }

    static void LeaveAll()
    {
        for (int count = 0; count < 20 && PopupManager.Top is { } top; count++)
        {
            Controls.Tap(top is PopupChestOpen2 ? Key.Enter : Key.Escape);
            Seconds(0.6f);
        }
        Assert.Null(PopupManager.Top);
    }

    void WinAStage()
    {
        m_ClanID = Join();
        string own = Json.Write(new { difficulty = 1, clan_id = m_ClanID });
        Ask<PlayerClanChallengeModeResponse>(answered => APIHelper.CreatePlayerClanChallengeMode(own, answered));
        string won = Json.Write(new { stage = 2, clan_id = m_ClanID });
        Ask<PlayerClanChallengeModeResponse>(answered => APIHelper.UpdatePlayerClanChallengeMode(won, answered));
    }

    void OpenStages()
    {
        VisitClan();
        Press("btnExpedition");
        PlayUntil(() => PopupClanExpeditionNormalBattle.IsOpen);
        Seconds(1);
    }

    List<int> Chests() => Ask<PlayerClanChallengeModeResponse>(
        answered => APIHelper.GetCurrentPlayerClanChallengeMode(m_ClanID, answered)).data!.reward_phase2.chest_data;
}
