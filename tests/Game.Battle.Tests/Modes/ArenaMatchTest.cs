using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Tests;

/// <summary>A match of the arena against the player's own image, of which the server is told as of any other.</summary>
public abstract class ArenaMatchTest : BattleTest
{
    protected const string Rival = "rival-1";

    protected ArenaMatchTest()
    {
        _ = ServerLink.Current;
        var localServer = Http.Handler;
        Http.Handler = request => request.Url.Contains("/pvp/save-pvp-match") ? Note(request) : localServer(request);
        DBHelper.SetUserProperty("tut_popup_perk_arena", "10");
    }

    protected static SceneArenaMode Match => (SceneArenaMode)Scene;

    protected static HeroController Opponent => Some(InGameManager.getInstance().m_OpponentHero);

    /// <summary>The matches that the server was told of.</summary>
    protected List<SentMatch> Sent { get; } = [];

    protected static ArenaCompetitorData Mirror
    {
        get
        {
            var mirror = ArenaMirror.Of("Juno");
            mirror.competitor_uid = Rival;
            return mirror;
        }
    }

    /// <summary>Opens the match, up to the banner that names both.</summary>
    protected void Open(ArenaCompetitorData? rival = null)
    {
        RunData.Begin(SceneHome.PlanOfMatch(rival ?? Mirror));
        SceneArenaMode.Open(fromTut: false);
        PlayUntil(() => InGameManager.Battle is SceneArenaMode { m_IsStartMission: true });
    }

    /// <summary>Takes the offered perks, and plays until the heroes may hit each other.</summary>
    protected void AwaitFight() => PlayUntil(() => !InGameManager.IS_ENDED_PVP_ROUND || Claim(), 30);

    protected static void Fell(HeroController hero)
    {
        hero.m_HeroDataCurrent.m_HP = 0;
        hero.DoDie();
    }

    static bool Claim()
    {
        PopupPerkArena.instance?.ClaimAllPerks();
        return false;
    }

    HttpResponse Note(HttpRequest request)
    {
        Sent.Add(Some(Json.Read<SentMatch>(request.Body)));
        return new HttpResponse(200, """{"success":1}""");
    }

    protected sealed record SentMatch(string competitor_uid, int point, int is_win, string request_id);
}
