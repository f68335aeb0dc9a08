using System.Diagnostics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>
/// The way from the splash to the home and on through areas, by real clicks. A step that cannot be taken ends the tour,
/// so an area is a plain list of steps.
/// </summary>
/// <param name="seen">Told of each place when it has come to rest.</param>
public sealed class Tour(Arguments arguments, Action<string> seen)
{
    const float Patience = 20;
    const float LongestRun = 20 * 60;
    const float SecondsToRest = 1;
    const int OpeningLines = 4;
    internal const string StartButton = "btnStart";
    const string PayButton = "BtnRuby";

    /// <summary>The scenes from which Escape leads home.</summary>
    static readonly string[] s_SideScenes = [SceneConfig.SCENE_WORLD, SceneConfig.SCENE_EVENT, SceneConfig.SCENE_GUILD];

    readonly Bot m_Bot = new();
    readonly SortedSet<string> m_Popups = [];

    // Each with the milliseconds of the machine's time that it took to reach, unless it came by itself.
    readonly Dictionary<string, long?> m_Places = [];
    bool m_HomeIsKept;

    public Arguments Arguments => arguments;

    /// <summary>The last line, to which an area may add.</summary>
    public LastLine Line { get; } = [];

    public List<string> Failed { get; } = [];

    /// <summary>The popups and lessons in the home that he has had to answer, once for each press.</summary>
    public List<string> AnsweredAtHome { get; } = [];

    /// <summary>He is on his way to a home at rest, and presses only what is in the way.</summary>
    public bool IsSettling { get; private set; }

    internal static string BattleTabButton => HomeDoors.Tabs[(int)SceneHome.HomeSubScreen.Battle].Name;

    internal static bool IsHome =>
        Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging && Canvas.TopDialog is null && !Toast.IsOpen
        && SceneHome.IsFree;
    internal static bool IsFighting => InGameManager.Battle is { MISSION_STARTED: true } && Canvas.TopDialog is null;

    /// <summary>Whether the player has the stamina for the battle that the home shows.</summary>
    internal static bool CanStart => ReachableButtons().Any(button => button is { Object.Name: StartButton, Look: "go" });

    /// <summary>What the player sees on top.</summary>
    internal static string Place => Canvas.TopDialog?.Object.Name ?? (Toast.IsOpen ? nameof(Toast) : Scenes.Current);

    public async Task Go(IEnumerable<TourArea> areas)
    {
        Line["places"] = m_Places;
        Line["popups"] = m_Popups;
        Line["failed"] = Failed;
        Log.Written += NoteError;
        PopupManager.Shown += popup => m_Popups.Add(popup.GetType().Name);
        m_Bot.Read = dialog =>
        {
            Note(dialog.Object.Name);
            bool isWaiting = ScreenLoading.IS_SHOWING_LOADING_IMG || PopupLoading.IsBlocking;
            if (SceneHome.instance is not null && !isWaiting) AnsweredAtHome.Add(dialog.Object.Name);
        };
        try
        {
            await Arrive();
            foreach (var area in areas)
            {
                await SettleAtHome();
                await area.Go(this);
            }
        }
        catch (StuckException stuck)
        {
            var words = Canvas.TopDialog?.Object.GetAllInChildren<Label>().Select(label => label.Text) ?? [];
            Failed.Add($"{stuck.Message}: stuck at {Place} \"{string.Join(' ', words)}\"");
            seen("stuck");
        }
        Log.Written -= NoteError;
    }

    /// <summary>
    /// Clicks the control of that name as soon as it can be reached, and gives the game a moment. What asks before it takes many rubies gets
    /// them.
    /// </summary>
    /// <param name="which">Chooses among several of one name, as the cells of a list are.</param>
    public async Task Press(string name, Func<Pressable, bool>? which = null)
    {
        Pressable? found = null;
        await Await($"pressing {name}", withBot: false, Patience, () =>
        {
            // Keys may scroll it out of view on their way to it.
            if (found is null || !IsWanted(found))
                found = SceneObject.FindAll<Pressable>().Find(control => Canvas.Reaches(control.Rect) && IsWanted(control));
            var touch = found is null ? Hand.Touch.OutOfReach : Hand.Use(found);
            if (touch == Hand.Touch.OutOfReach) found = null;
            return touch == Hand.Touch.Done;
        });
        await Later.RealSeconds(SecondsToRest);
        if (PopupConfirmRuby.IsOpen && name != PayButton) await Press(PayButton);

        bool IsWanted(Pressable control) => control.Object.Name == name && (which is null || which(control));
    }

    /// <summary>Presses what gives something up, and means it if he is asked.</summary>
    public async Task GiveUp(string name)
    {
        await Press(name);
        if (PopupGiveUp.IsOpen) await Press("m_BtnLeft");
    }

    /// <summary>Uses that very control.</summary>
    public Task Press(Pressable control) =>
        Await($"pressing {control.Object.Name}", withBot: false, Patience, () => Hand.Use(control) == Hand.Touch.Done);

    /// <summary>Presses a control, which must bring that popup to the top.</summary>
    public async Task Open<T>(string control) where T : Popup
    {
        await Press(control);
        await See<T>();
    }

    /// <summary>Presses a control that costs an ad, and watches that to its end unless a skip token has paid.</summary>
    public async Task WatchAd(string control)
    {
        bool skips = QLAdUtils.CheckCanUseSkipAdsToken();
        await Press(control);
        if (skips) return;

        if (PopupShopSkipAds.IsOpen) await Press("m_BtnWatch");
        await See<PopupAd>();
        await Press("m_BtnTake");
    }

    /// <summary>Waits until that popup is on top.</summary>
    public Task See<T>() where T : Popup => Reach(typeof(T).Name, () => Canvas.TopDialog?.Get<T>() is not null);

    /// <summary>Leaves what is on top by Escape.</summary>
    public async Task Back()
    {
        string left = Place;
        Hand.GoBack();
        await Await($"leaving {left}", withBot: false, Patience, () => Place != left);
        await Later.RealSeconds(SecondsToRest);
    }

    /// <summary>Waits until the player is at a place, and keeps its picture.</summary>
    /// <param name="withBot">The bot fights and answers dialogs meanwhile.</param>
    public async Task Reach(string place, Func<bool> isThere, bool withBot = false, float patience = Patience)
    {
        var began = Stopwatch.StartNew();
        await Await(place, withBot, patience, isThere);
        m_Places[place] = began.ElapsedMilliseconds;
        await Later.RealSeconds(SecondsToRest);
        seen(place);
    }

    /// <summary>Lets the bot fight and answer dialogs until something holds, and goes on in that very frame.</summary>
    public Task LetBotPlay(string until, Func<bool> holds) => Await(until, withBot: true, LongestRun, holds);

    /// <summary>Leaves a fight by its pause.</summary>
    public async Task LeaveFight()
    {
        await LetBotPlay("the pause", () =>
        {
            if (IsFighting && !InGameManager.IS_PAUSE && Clock.Frame % 60 == 0) Hand.GoBack();
            return PopupSettingInGame.IsOpen || InGameManager.Battle is null;
        });
        if (!PopupSettingInGame.IsOpen) return;

        await See<PopupSettingInGame>();
        await Open<PopupMessage>("m_BtnExitBattle");
        await Press("m_BtnLeft");
    }

    /// <summary>Waits for as long as a run may last, while somebody else plays.</summary>
    public Task Await(string what, Func<bool> holds) => Await(what, withBot: false, LongestRun, holds);

    /// <summary>Leaves whatever is open, also what opens by itself after it, until the home has been at rest for a while.</summary>
    public async Task SettleAtHome()
    {
        float restsSince = Clock.RealTime;
        var began = Stopwatch.StartNew();
        IsSettling = true;
        await Await($"the way home from {Place}", withBot: true, LongestRun, () =>
        {
            if (s_SideScenes.Contains(Scenes.Current) && Clock.Frame % 60 == 0 && Canvas.TopDialog is null && !InGameManager.IS_TO_GAME)
                Hand.GoBack();
            if (!IsHome) restsSince = Clock.RealTime;
            else m_Places.TryAdd("home", began.ElapsedMilliseconds);
            return Clock.RealTime - restsSince > SecondsToRest;
        });
        IsSettling = false;
        if (!m_HomeIsKept) seen("home");
        m_HomeIsKept = true;
    }

    /// <summary>Has the last line name the popups which were not shown: those in the namespace of that type, or all.</summary>
    public void NoteUnreached(Type? feature = null) => Line["not_reached"] = typeof(Tour).Assembly.GetTypes()
        .Where(type => (feature is null || type.Namespace == feature.Namespace) && type.IsSubclassOf(typeof(Popup)) && !type.IsAbstract)
        .Select(type => type.Name).Except(m_Popups).Order().ToList();

    /// <summary>Fails the tour unless it holds, and goes on.</summary>
    public void Expect(bool holds, string what)
    {
        if (!holds) Failed.Add($"{Place}: expected {what}");
    }

    /// <summary>Goes to the story's side of the middle tab by its buttons, and through whatever has waited for it.</summary>
    public async Task ToBattleTab()
    {
        while (SceneHome.instance?.m_CurHomeSubScreen != SceneHome.HomeSubScreen.Battle)
        {
            await Press(BattleTabButton);
            await SettleAtHome();
        }
        if (SceneHome.instance?.m_CurBattleSubScreen != SceneHome.BattleSubScreen.MainChapter) await Press("m_ToMainStoryBtn");
    }

    /// <summary>Whether a panel of that kind is on the screen.</summary>
    public static bool Shows<T>() where T : Component => SceneObject.FindAll<T>().Any(panel => panel.IsLive);

    internal static IEnumerable<Button> ReachableButtons() =>
        SceneObject.FindAll<Button>().Where(button => button.Interactable && Canvas.Reaches(button.Rect));

    // A new player's way home leads through his first mission.
    async Task Arrive()
    {
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        await Reach("splash", () => Scenes.Current == SceneConfig.SCENE_SPLASH);
        await Await("the start", withBot: false, Patience, () =>
        {
            // A battle that was broken off is given up. Other notices are only read.
            if (PopupMessage.IsOpen && Clock.Frame % 60 == 0 && !PressRedButton()) Hand.GoBack();
            return Scenes.Current != SceneConfig.SCENE_SPLASH || PopupStoryIntro.IsOpen;
        });
        if (Scenes.Current == SceneConfig.SCENE_LOGIN)
        {
            await Press("btnPlayNow");
            await Await("the opening", withBot: false, Patience, () => PopupStoryIntro.IsOpen);
        }
        if (PopupStoryIntro.instance is { } opening) await Watch(opening);
        if (UserData.GetIsFinishTut()) return;

        await Reach("first mission", () => IsFighting, withBot: true);
        await Reach("result", () => UIMissionComplete.IsOpen, withBot: true, LongestRun);
    }

    static bool PressRedButton() =>
        ReachableButtons().FirstOrDefault(button => button.Look == "leave") is { } leave && Hand.Use(leave) != Hand.Touch.OutOfReach;

    async Task Watch(PopupStoryIntro opening)
    {
        for (int line = 1; line <= OpeningLines; line++) await Reach($"opening {line}", () => opening.Line >= line);
        await Await("the opening's end", withBot: false, Patience, () => Scenes.Current is not (SceneConfig.SCENE_SPLASH or SceneConfig.SCENE_LOGIN));
    }

    async Task Await(string what, bool withBot, float patience, Func<bool> condition)
    {
        bool holds = false;
        float end = Clock.RealTime + patience;
        await Later.Until(() =>
        {
            holds = holds || condition();
            if (!holds && withBot) m_Bot.Act();
            return holds || Clock.RealTime > end;
        });
        Hand.Steer(default);
        if (!holds) throw new StuckException(what);
    }

    void Note(string place)
    {
        if (m_Places.TryAdd(place, null)) seen(place);
    }

    void NoteError(LogLevel level, string line)
    {
        if (level == LogLevel.Error) Failed.Add($"{Place}: {line.Split('\n')[0]}");
    }

    internal sealed class StuckException(string step) : Exception(step);
}
