using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.LocalServer;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A player who may have a clan, in the hub, and the ways of the clan's screens.</summary>
public abstract class ClanTest : HomeTest
{
    /// <summary>The first Tuesday, when the expedition's stages open.</summary>
    protected static readonly DateTime Stages = new(2027, 1, 5, 10, 0, 0, DateTimeKind.Utc);

    protected static GameServer Server => ServerLink.Current.Local!;

    protected static PlayerClanData Clan => State.clan_data ??= new PlayerClanData();

    protected void Begin(DateTime? date = null)
    {
        if (date is { } day) Clock.Fake(day);
        MeetTheServer();
        Await(new Reach(12).Give(), 60);
        Data.ruby = 5000;
        PlayUntil(HasSentAll, 120);
        Arrive();
    }

    // What such a player has fills the outbox, and whatever he wins would wait behind it.
    protected static bool HasSentAll()
    {
        UpdateTaskMgr.getInstance().CheckTask();
        return Queued().Count == 0;
    }

    protected static void Arrive()
    {
        GoHome();
        TurnOffersAway();
    }

    /// <summary>Starts the game from its files as they are now, and brings the player home.</summary>
    protected void Restart()
    {
        KillAndStart();
        MeetTheServer();
        Arrive();
    }

    /// <summary>Lets the server pick a clan.</summary>
    protected int Join() => Ask<BaseClanResponse>(APIHelper.AutoJoinClan).data!.clan!.id;

    /// <summary>Founds a clan by the buttons.</summary>
    protected void Found(string name)
    {
        Press("btnClanMode");
        Press("btnCreate");
        Part<TextField>("m_ClanName").Text = name;
        Pay("m_BtnCreate");
        EnterClan();
    }

    /// <summary>Waits until the clan's home is there, and reads what it says.</summary>
    protected void EnterClan()
    {
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_GUILD && !Scenes.IsChanging, 20);
        Seconds(1);
        ReadMessages();
    }

    protected void VisitClan()
    {
        SceneClan.Open(SceneConfig.SCENE_HOME);
        EnterClan();
    }

    protected static void ReadMessages()
    {
        while (PopupMessage.IsOpen) Escape();
    }

    /// <summary>Waits until a request has been given up, and takes the offer of another try.</summary>
    protected void Retry()
    {
        PlayUntil(() => PopupMessage.IsOpen, 30);
        Seconds(0.6f);
        Press("m_BtnRight");
    }

    protected T Ask<T>(Action<Answered<T>> request) where T : BaseResponse
    {
        var (ok, code, answer) = Await(APIService.Awaited(request));
        Assert.True(ok, $"The server refuses with {code}");
        return answer!;
    }

    protected int Coins() => Ask<PlayerClanResponse>(APIHelper.GetPlayerClanTokenData).data!.clan_token;

    /// <summary>Has another real player join, whose game is none of ours, and answers his token.</summary>
    protected static string LetJoin(string name, int clan)
    {
        string token = $"{name}|secret";
        LetSend(token, "request-join-clan", new { clan_id = clan });
        return token;
    }

    /// <summary>The same for whatever concerns clans.</summary>
    protected static BaseClanData LetSend(string token, string path, object request) =>
        LetSend<BaseClanResponse>(token, $"clan/{path}", request).data!;

    /// <summary>Has the answers to so many requests of that path get lost on their way back.</summary>
    protected static void LoseReplies(string path, int count) =>
        Server.Switches.Fault = request => request.Path.Contains(path) && count-- > 0 ? new Fault(FaultKind.LostReply) : null;
}
