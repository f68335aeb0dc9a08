using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Social;
using Gildrun.Meta.Testers;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.DevTools;

// All that a player, his desktop and his network can do to the game.
public sealed partial class Monkey
{
    static readonly Key[] s_Keys =
    [
        Key.Escape, Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Space, Key.Tab, Key.D1, Key.D2, Key.D3, Key.Left, Key.Down, Key.P,
        Key.PadA, Key.PadB, Key.PadX, Key.PadStart, Key.PadUp, Key.PadRight, Key.PadL, Key.PadR,
    ];

    static readonly (int Weight, Action<Monkey> Play)[] s_Pranks =
    [
        (60, monkey => monkey.ClickButton(times: 1)),
        (25, monkey => monkey.ClickButton(times: 2)),
        (20, monkey => Controls.Click(monkey.Anywhere())),
        (20, monkey => monkey.TakeAnyDoor()),
        (25, _ => JoinAnyClan()),
        (6, _ => MeetRivals()),
        (1, monkey => monkey.ChangeAccount()),
        (50, monkey => Controls.Tap(monkey.AnyKey())),
        (4, monkey => Controls.Press(monkey.AnyKey())),
        (4, monkey => Controls.PressPointer(monkey.Anywhere())),
        (4, monkey => Controls.MovePointer(monkey.Anywhere())),
        (2, monkey => Controls.TurnWheel(monkey.m_Whim.Next(-5, 6))),
        (8, monkey => monkey.Write()),
        (6, _ => Platform.SetBackground(!Platform.InBackground)),
        (2, _ => Platform.SetFocus(!Platform.HasFocus)),
        (3, monkey => Screen.Resize(monkey.m_Whim.Next(220, 2600), monkey.m_Whim.Next(380, 1500))),
        (2, _ => LanguageUtils.SetNextLanguage()),
        (2, _ => Platform.Reachable = !Platform.Reachable),
        (1, monkey => Clock.Fake(Clock.UtcNow.AddHours(monkey.m_Whim.Next(-24 * 10, 24 * 40)))),
        (2, monkey => Stage.Step(realSeconds: monkey.m_Whim.Next(1, 30))),
        (8, _ => Befall(KillHero)),
        (8, _ => Befall(battle => battle.UseBomb())),
        (8, _ => Befall(battle => battle.UseMagnet())),
        (1, monkey => monkey.End(monkey.Close)),
        (1, monkey => monkey.End(monkey.Crash)),
    ];

    /// <summary>Each prank as often as its weight says.</summary>
    static readonly Action<Monkey>[] s_Lots = [.. s_Pranks.SelectMany(prank => Enumerable.Repeat(prank.Play, prank.Weight))];

    /// <summary>Some pranks share a frame, most follow closely, and a few wait for a popup to come to rest.</summary>
    static readonly int[] s_FramesBetween = [0, 0, 1, 1, 2, 5, 10, 20, 40, 90];

    readonly HashSet<MiniEventType> m_Played = [];

    void PlayPrank()
    {
        if (IsTester && UITestGame.IsShown && m_Whim.Next(8) == 0) UseTestPanel();
        else AnyOf(s_Lots)(this);
        Wait(AnyOf(s_FramesBetween));
    }

    void ClickButton(int times)
    {
        if (SceneObject.FindAll<Pressable>().FindAll(control => Canvas.Reaches(control.Rect)) is not [_, ..] controls) return;

        var control = AnyOf(controls);
        Log.Info($"The monkey clicks {control.Object.Name} at {Tour.Place}");
        for (var point = control.Rect.CanvasCenter; times > 0; times--) Controls.Click(point);
    }

    /// <summary>Into whatever takes words; with no such field the letters go to the game.</summary>
    void Write()
    {
        if (SceneObject.FindAll<TextField>().Find(field => Canvas.Reaches(field.Rect)) is { } field) Controls.Click(field);
        Controls.Type("<b>{0}'ã");
        if (m_Whim.Next(2) == 0) Controls.Tap(Key.Enter);
    }

    // Closed, the panel is too small for a click at random.
    void UseTestPanel()
    {
        var panel = UITestGame.getInstance();
        panel.Expand();
        panel.ShowLayoutTest(AnyOf(Enum.GetValues<UITestGame.LayoutTest>()));
        var control = AnyOf([.. panel.Object.GetAllInChildren<Pressable>().Where(control => control.IsUsable)]);
        Log.Info($"The monkey presses {control.Object.Name} of the testers' panel");
        control.Press();
    }

    /// <summary>
    /// Clicks alone seldom get as far as the pages behind a tab. Every other time it is one of the small games, in which more can break than
    /// on a page.
    /// </summary>
    void TakeAnyDoor()
    {
        if (!IsAtDoors) return;
        if (m_Whim.Next(2) == 0 && MiniEventUtils.Games.Any(IsOpen))
        {
            GoPlaying();
            return;
        }
        var feature = AnyOf([.. HomeDoors.All.Select(door => door.Feature).Where(GameFeaturesUtils.IsUnlockedFeature)]);
        Log.Info($"The monkey goes to {feature}");
        GameFeaturesUtils.GoToFeature(feature);
    }

    /// <summary>The clan's pages lie behind a join that chance alone hardly ever makes.</summary>
    static void JoinAnyClan()
    {
        if (IsAtDoors && GameFeaturesUtils.IsUnlockedFeature(GameFeature.Clan)) PopupJoinClan.Open().OnClickAutoJoin();
    }

    /// <summary>Signs in to one of two accounts, which may have progress of its own by now, or out of the one he has.</summary>
    void ChangeAccount()
    {
        if (!IsAtDoors) return;
        if (AccountEntry.IsSignedIn) AccountExit.SignOut().Forget("The monkey signs out");
        else SignIn(AnyOf(["Hazel", "Acorn"])).Forget("The monkey signs in");
    }

    static async Task SignIn(string name)
    {
        const string Password = "nuts and berries";
        var answer = await LoginManager.DoLoginTask(done => APIHelper.EnterIdentity(name, Password, done));
        if (answer.isFaulted) answer = await LoginManager.DoLoginTask(done => APIHelper.CreateIdentity(name, Password, "fox", done));
        if (answer.firebaseUser is { } identity) await AccountEntry.SignInAs(identity.ToLoginData(LoginProvider.Facebook));
    }

    /// <summary>
    /// Goes to each small game before he comes to one again. He is online, and on a day on which it runs: what he does to clock and network
    /// would seldom let him in. The bot begins the play for him.
    /// </summary>
    void GoPlaying()
    {
        const int FramesToBegin = 300;
        var open = MiniEventUtils.Games.Where(IsOpen).ToList();
        if (open.TrueForAll(m_Played.Contains)) m_Played.Clear();
        var game = AnyOf(open.FindAll(game => !m_Played.Contains(game)));
        m_Played.Add(game);

        Platform.Reachable = true;
        if (!MiniEventUtils.CheckMiniEventAvailable(game) && !MiniEventUtils.CheckCanReopenMiniEvent(game))
            Clock.Fake(Clock.UtcNow + (MiniEventUtils.GetStart(game) - MyTimeManager.Now) + TimeSpan.FromDays(12));
        Log.Info($"The monkey plays {game}");
        GameFeaturesUtils.GoToFeature(MiniEventUtils.GetFeature(game));
        m_Bot.Plays = true;
        for (int frames = FramesToBegin; frames > 0; frames--)
        {
            m_Bot.Act();
            Step();
        }
        m_Bot.Plays = false;
    }

    static bool IsOpen(MiniEventType game) => GameFeaturesUtils.IsUnlockedFeature(MiniEventUtils.GetFeature(game));

    /// <summary>The arena's pages lie three presses behind one card of many.</summary>
    static void MeetRivals()
    {
        if (IsAtDoors) SceneHome.CheckEnterArena().Forget("The monkey's way to the arena");
    }

    /// <summary>What the field might do at any moment, without the wait for it.</summary>
    static void Befall(Action<InGameBase> fate)
    {
        if (!Tour.IsFighting || Clock.Scale == 0) return;
        if (InGameManager.Battle is { IS_ENDED_GAME: false, m_Hero.IS_ALIVE: true } battle) fate(battle);
    }

    static void KillHero(InGameBase battle)
    {
        battle.m_Hero.m_HeroDataCurrent.m_HP = 0;
        battle.m_Hero.DoDie();
    }

    void End(Action way)
    {
        if (Restarts) way();
    }

    Vector2 Anywhere() => new Vector2(m_Whim.NextSingle() - 0.5f, m_Whim.NextSingle() - 0.5f) * Canvas.ViewSize;

    Key AnyKey() => AnyOf(s_Keys);

    T AnyOf<T>(IReadOnlyList<T> things) => things[m_Whim.Next(things.Count)];
}
