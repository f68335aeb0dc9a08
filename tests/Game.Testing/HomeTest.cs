using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A guest who has been welcomed already, and the ways to get about the hub by its buttons.</summary>
public abstract class HomeTest : PointerTest
{
    /// <summary>
    /// Long enough for a popup to arrive or leave, for the hub to look at what is due, and for a press to be no part of the last one.
    /// </summary>
    const float Settle = 0.7f;

    protected HomeTest()
    {
        UserData.SaveIsFinishTut(true);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, true);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.PREF_CLICK_RATE, true);
        StartupCheck.CheckNewDay();
    }

    protected static SceneHome Hub => SceneHome.instance ?? throw new InvalidOperationException("The hub is not open");

    protected static void GoHome(string from = "world", string? toTab = null)
    {
        SceneHome.Open(from, toTab);
        Seconds(Settle);
    }

    /// <summary>Puts another door in the place of one, until the game ends.</summary>
    protected static void Change(HomeDoor? door, Func<HomeDoor, HomeDoor> change)
    {
        Assert.NotNull(door);
        HomeDoors.All[HomeDoors.All.IndexOf(door)] = change(door);
    }

    /// <summary>Has the player registered, as the outbox does soon after a first start.</summary>
    protected void MeetTheServer()
    {
        UpdateTaskMgr.getInstance().Init();
        PlayUntil(() => APIHelper.GetPlayerToken() != "", 30);
    }

    /// <summary>What another player asks of the server, which must agree.</summary>
    protected static T LetSend<T>(string token, string path, object request) where T : BaseResponse
    {
        string body = Json.Write(request);
        var address = new Uri($"http://town/{path}{(path.Contains('?') ? '&' : '?')}token={token}");
        var post = new Request("POST", address, [("hash", MyUtils.Md5Sum(body))], body, Clock.UtcNow);
        var answer = Json.Read<T>(Some(ServerLink.Current.Local).Answer(post).Body);
        Assert.Equal(1, answer?.success);
        return answer!;
    }

    /// <summary>Wins the next worlds, as if their announcements had been seen.</summary>
    protected static void Clear(int worlds)
    {
        for (int count = 0; count < worlds; count++) UserData.SetWorldLevelComplete(UserData.GetBestWorld(), 180, isComplete: true);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.UNLOCK_NEW_WORLD, false);
    }

    /// <summary>The shown button of that name in the topmost popup, or else in the scene.</summary>
    protected static Button? Shown(string name, SceneObject? below = null) =>
        (below ?? PopupManager.Top?.Object ?? Scenes.Root)?.GetAllInChildren<Button>()
        .FirstOrDefault(button => button.IsLive && button.Object.Name == name);

    protected static void Press(string name, SceneObject? below = null) => Press(Shown(name, below));

    protected static void Press(Pressable? control)
    {
        Assert.NotNull(control);
        ClickWhenSeen(control);
        Seconds(Settle);
    }

    /// <summary>Presses what costs so many rubies that it asks, and agrees.</summary>
    protected static void Pay(string name, SceneObject? below = null)
    {
        Press(name, below);
        Press("BtnRuby");
    }

    protected static void Escape()
    {
        Controls.Tap(Key.Escape);
        Seconds(Settle);
    }

    /// <summary>Leaves what has opened by itself.</summary>
    protected static void TurnOffersAway()
    {
        while (PopupManager.Top is not null) Escape();
    }

    protected static List<string> Words(SceneObject? below) =>
        [.. below?.GetAllInChildren<Label>().Where(label => label.IsLive).Select(label => label.Text) ?? []];

    /// <summary>A hundred visits leave no more objects, routines, waits, tweens or observers than the first one has.</summary>
    protected static void AssertLeavesNothing(Action visit)
    {
        var before = After(visits: 1);
        Assert.Equal(before, After(visits: 100));
        Assert.True(SceneHome.IsFree);

        Census After(int visits)
        {
            for (; visits > 0; visits--) visit();
            Seconds(5);
            return Census.Take();
        }
    }

    /// <summary>Taps through whatever presents a reward.</summary>
    protected static void SeeThrough(Func<bool> isOver)
    {
        for (int taps = 0; taps < 30 && !isOver(); taps++)
        {
            Controls.Tap(Key.Enter);
            Seconds(Settle);
        }
        Assert.True(isOver());
    }
}
