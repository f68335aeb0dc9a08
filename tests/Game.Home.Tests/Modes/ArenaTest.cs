using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.LocalServer;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A player who may enter the arena, on the server inside.</summary>
public abstract class ArenaTest : HomeTest
{
    readonly List<string> m_Shown = [];

    protected ArenaTest()
    {
        MeetTheServer();
        Data.level = 12;
        Clear(worlds: 5);
        foreach (string hero in new[] { "Ninja", "Witch", "PirateKing" }) Outfit.Own(hero);
        while (GameFeaturesUtils.GetListNewFeatureUnlock() is [_, ..] due) due.ForEach(GameFeaturesUtils.SetUnlockFeature);
        GoHome();
    }

    /// <summary>What the last visit has said of the player's league.</summary>
    protected string LeagueNews { get; private set; } = "";

    protected static GameServer Server => Some(ServerLink.Current.Local);

    /// <summary>Opens the ranking, takes all that it announces, and answers what that was.</summary>
    protected List<string> Visit()
    {
        PopupArenaRanking.instance?.Hide();
        Seconds(1);
        m_Shown.Clear();

        // A game that has been started anew has forgotten who listens.
        PopupManager.Shown -= Note;
        PopupManager.Shown += Note;
        PopupArenaRanking.Open();
        Seconds(3);
        SeeThrough(() =>
        {
            if (PopupManager.Top is PopupArenaGoToRank news) LeagueNews = string.Join('\n', Words(news.Object));
            return PopupManager.Top is PopupArenaRanking;
        });
        return [.. m_Shown];
    }

    /// <summary>Tells the server of matches, as the game does when they are over.</summary>
    protected void Fight(int matches, bool isWin)
    {
        List<ArenaCompetitorData> rivals = [];
        for (int match = 0; match < matches; match++)
        {
            if (rivals.Count == 0) rivals = Some(Await(APIHelper.ArenaGetListRandomCompetitor()).response).data;
            var result = new { rivals[0].competitor_uid, point = 30, is_win = isWin ? 1 : 0, request_id = PlayerRow.NewUid() };
            Assert.True(Await(APIHelper.ArenaSavePVPMatch(Json.Write(result))).ok);
            rivals.RemoveAt(0);
        }
    }

    protected override void Leave()
    {
        PopupManager.Shown -= Note;
        base.Leave();
    }

    void Note(Popup popup)
    {
        if (popup is PopupArenaClaimDailyReward or PopupArenaClaimReward or PopupArenaGoToRank) m_Shown.Add(popup.GetType().Name);
    }
}
