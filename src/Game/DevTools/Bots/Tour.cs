/*
 * Drives the running game through a fixed order of stages by clicks, key taps and a bot, and
 * collects what it saw in Places and what went wrong in Failed. Go runs the stages one after
 * another, each needing the one before it. Reach waits for a stage through Await, which polls a
 * condition until it holds or the patience runs out, and lets the bot act in between where asked.
 * SettleAtHome brings the game back to the home between stages. A stage that times out is written
 * to Failed rather than thrown.
 */
using System.Diagnostics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Meta.Home;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>
/// The splash, the first mission, its result, the home with all that its buttons open, and a second battle: by real clicks.
/// </summary>
/// <param name="seen">Told of each place when it has come to rest.</param>
public sealed class Tour(Action<string> seen)
{
    const float Patience = 20;
    const float LongestRun = 20 * 60;
    const float SecondsToRest = 1;
    internal const string StartButton = "btnStart";

    readonly Bot m_Bot = new();

    /// <summary>
    /// The places that were seen, each with the milliseconds of the machine's time that it took to reach, unless it came by itself.
    /// </summary>
    public Dictionary<string, long?> Places { get; } = [];

    public List<string> Failed { get; } = [];

    /// <summary>
    /// A toast or a change of scene also counts as being away, so the rest that SettleAtHome waits
    /// for cannot begin under either.
    /// </summary>
    internal static bool IsHome =>
        Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging && Canvas.TopDialog is null && !Toast.IsOpen;
    internal static bool IsFighting => InGameManager.Battle is { MISSION_STARTED: true } && Canvas.TopDialog is null;

    /// <summary>What the player sees on top.</summary>
    internal static string Place => Canvas.TopDialog?.Object.Name ?? (Toast.IsOpen ? nameof(Toast) : Scenes.Current);

    public async Task Go()
    {
        Log.Written += NoteError;
        m_Bot.Read = dialog => Note(dialog.Object.Name);
        Scenes.Load(SceneConfig.SCENE_SPLASH);
        bool isHome = await Reach("splash", () => Scenes.Current == SceneConfig.SCENE_SPLASH)
            && await Reach("first mission", () => IsFighting, withBot: true)
            && await Reach("result", () => UIMissionComplete.IsOpen, withBot: true, LongestRun)
            && await SettleAtHome();
        if (isHome && await TryEveryButton()) await FightAgain();
        Log.Written -= NoteError;
    }

    async Task<bool> TryEveryButton()
    {
        HashSet<string> tried = [];
        // The buttons are looked up anew each round, since a click may have changed them.
        // FirstOrDefault stops at its first match, so tried.Add marks just the button about to be
        // clicked.
        while (ReachableButtons().FirstOrDefault(button => button.Object.Name != StartButton && tried.Add(NameOf(button))) is { } next)
        {
            string before = Look();
            Controls.Click(next);
            bool isOpenTab = next.Get<ButtonBottomHome>() is not null && next.Object.SiblingIndex == (int)SceneHome.HomeSubScreen.Battle;
            // The result is ignored: a button that changes nothing within the patience is noted in
            // Failed, and the next one gets its turn. Only a failed way home ends the round.
            if (!isOpenTab) await Reach(NameOf(next), () => Look() != before);
            if (!await SettleAtHome()) return false;
        }
        return true;
    }

    async Task FightAgain()
    {
        if (!Click(StartButton) || !await Reach("second battle", () => IsFighting, withBot: true)) return;

        Controls.Tap(Key.Escape);
        if (!await Reach("pause", () => PopupSettingInGame.IsOpen)) return;
        Controls.Tap(Key.Escape);
        await Reach("resumed", () => !InGameManager.IS_PAUSE);
    }

    /// <summary>Leaves whatever is open, also what opens by itself after it, until the home has been at rest for a while.</summary>
    async Task<bool> SettleAtHome()
    {
        float restsSince = Clock.RealTime;
        var began = Stopwatch.StartNew();
        return await Await($"the way home from {Place}", withBot: true, LongestRun, () =>
        {
            // One tap in 60 frames leaves the pause popup time to open; another Escape would close
            // it, as in FightAgain.
            if (Scenes.Current == SceneConfig.SCENE_WORLD && Clock.Frame % 60 == 0 && Canvas.TopDialog is null) Controls.Tap(Key.Escape);
            // Each poll away from home restarts the count: if a dialog opens after 0.8 seconds of
            // rest, a full second must pass again once it is gone.
            if (!IsHome) restsSince = Clock.RealTime;
            else Places.TryAdd("home", began.ElapsedMilliseconds);
            return Clock.RealTime - restsSince > SecondsToRest;
        });
    }

    async Task<bool> Reach(string place, Func<bool> isThere, bool withBot = false, float patience = Patience)
    {
        var began = Stopwatch.StartNew();
        if (!await Await(place, withBot, patience, isThere)) return false;

        // Taken before the rest, so that second is not counted. The assignment also replaces a
        // null that Note may have left under the same name.
        Places[place] = began.ElapsedMilliseconds;
        await Later.RealSeconds(SecondsToRest);
        seen(place);
        return true;
    }

    async Task<bool> Await(string what, bool withBot, float patience, Func<bool> condition)
    {
        bool holds = false;
        float end = Clock.RealTime + patience;
        await Later.Until(() =>
        {
            // Checked before the clock, so a condition that comes true on the last poll still
            // counts.
            holds = condition();
            if (!holds && withBot) m_Bot.Act();
            return holds || Clock.RealTime > end;
        });
        // The bot may have left the stick pushed, and that would carry over into the next stage.
        Controls.Stick = default;
        if (!holds) Failed.Add($"{what}: stuck at {Place}");
        return holds;
    }

    bool Click(string name)
    {
        if (ReachableButtons().FirstOrDefault(button => button.Object.Name == name) is { } found && Controls.Click(found)) return true;
        Failed.Add($"{name} cannot be clicked");
        return false;
    }

    void Note(string place)
    {
        // TryAdd leaves a time that Reach has stored untouched, and lets seen hear of a dialog
        // only at its first showing.
        if (Places.TryAdd(place, null)) seen(place);
    }

    void NoteError(LogLevel level, string line)
    {
        if (level == LogLevel.Error) Failed.Add($"{Place}: {line.Split('\n')[0]}");
    }

    internal static IEnumerable<Button> ReachableButtons() =>
        SceneObject.FindAll<Button>().Where(button => button.Interactable && Canvas.Reaches(button.Rect));

    /// <summary>
    /// Parent and sibling index tell apart buttons of one name, such as Row.btnBuy.0 and
    /// Row.btnBuy.1.
    /// </summary>
    static string NameOf(Button button) => $"{button.Object.Parent?.Name}.{button.Object.Name}.{button.Object.SiblingIndex}";

    /// <summary>Changes when a click has opened, said or switched anything.</summary>
    static string Look() => $"{Place} {PopupManager.Showing.Count()} {string.Join(' ', ReachableButtons().Select(button => button.Id))}";
}
