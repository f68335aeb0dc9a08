using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Testers;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>A rough player: between stretches of the bot's play he presses anything, and ends the game at any moment.</summary>
/// <remarks>He plays the frames himself, since he outlives the game that he plays.</remarks>
public sealed partial class Monkey(int seed)
{
    const float SecondsToGetOn = 90;
    const float LongestCalm = 240;
    const double ChanceToLinger = 0.85;
    const int FramesToTakeInput = 5;
    const int MostPranksInBattle = 20, MostPranksElsewhere = 100;

    // His own chance: the game's starts anew with the game.
    readonly Random m_Whim = new(seed);
    readonly Bot m_Bot = new();
    int m_Frames;

    public Watchdog Watchdog { get; } = new();

    /// <summary>Whether he closes and crashes the game. Only a game that runs on can show a leak.</summary>
    public bool Restarts { get; init; } = true;

    /// <summary>The level of the gear that he is given at his first visit home; 0 for none.</summary>
    public int Gear { get; set; }

    /// <summary>He has the testers' panel, from his first visit home on.</summary>
    public bool IsTester { get; init; }

    /// <summary>Told after each run of pranks, while the game is as they have left it.</summary>
    public Action? Wrecked { get; set; }

    static bool IsAtDoors => Tour.IsHome && SceneHome.IsFree;

    /// <summary>Plays from the splash on, for so long or until the first fault.</summary>
    public void Play(float minutes)
    {
        Log.Written += Watchdog.Hear;

        // He may end the game before it has made its folder.
        Directory.CreateDirectory(Folders.Data);
        Start(Clock.UtcNow);
        while (m_Frames * Stage.UsualFrame < minutes * 60 && Watchdog.Faults.Count == 0)
        {
            int most = InGameManager.IS_ON_GAME ? MostPranksInBattle : MostPranksElsewhere;
            for (int left = m_Whim.Next(most); left >= 0; left--) PlayPrank();
            Wrecked?.Invoke();
            CalmDown();
        }
        Log.Written -= Watchdog.Hear;
    }

    /// <summary>From wherever the pranks have left it, the bot must get into a battle and fight a while, unless he lingers at home.</summary>
    void CalmDown()
    {
        // A key that the last prank has pressed counts as held only from the next frame on.
        Wait(FramesToTakeInput);
        Platform.SetBackground(false);
        Platform.SetFocus(true);
        Controls.ReleaseAll();
        if (UITestGame.IsShown) UITestGame.getInstance().Collapse();

        int calmUntil = m_Frames + FramesOf(LongestCalm * m_Whim.NextSingle());
        int foughtAt = m_Frames;
        bool lingers = m_Whim.NextDouble() < ChanceToLinger;
        for (string place = Tour.Place; m_Frames < calmUntil && Watchdog.Faults.Count == 0; place = Tour.Place)
        {
            GetOn();
            Step();
            if (Tour.Place != place && IsCurious()) break;
            if (lingers && IsAtDoors)
            {
                if (m_Whim.Next(2) == 0) TakeAnyDoor();
                return;
            }

            if (Tour.IsFighting && Clock.Scale > 0) foughtAt = m_Frames;
            else calmUntil++;
            if (m_Frames - foughtAt > FramesOf(SecondsToGetOn)) Watchdog.Fail("The bot finds no way into a battle");
        }
        // Into the middle of whatever has begun.
        Wait(m_Whim.Next(2) * m_Whim.Next(200));
    }

    /// <summary>Most faults lie between two screens, so a new one may set him off; a familiar one seldom does.</summary>
    bool IsCurious() => m_Whim.NextDouble() < Math.Min(0.5, 2.0 / Watchdog.Places.GetValueOrDefault(Tour.Place, 1));

    void GetOn()
    {
        m_Bot.Act();
        if (Clock.Frame % 90 != 0 || Canvas.TopDialog is not null) return;

        if (Scenes.Current != SceneConfig.SCENE_HOME && InGameManager.Battle is null) Controls.Tap(Key.Escape);
        if (Reachable("btnPlayNow") is { } play) Controls.Click(play);
        if (!Tour.IsHome) return;

        if (SceneHome.instance is { m_CurHomeSubScreen: not SceneHome.HomeSubScreen.Battle })
        {
            if (Reachable(Tour.BattleTabButton) is { } tab) Controls.Click(tab);
            return;
        }

        Watchdog.CountAtHome();
        if (Gear > 0) Outfit.Wear(Gear);
        Gear = 0;
        if (IsTester && !UITestGame.IsShown)
        {
            DBHelper.State.is_tester = 1;
            UITestGame.getInstance().Show();
        }
        if (Reachable(Tour.StartButton) is not { } start) return;

        // Out of stamina: he sees the offer, and comes back another day.
        if (start.Look != "go") Clock.Fake(Clock.UtcNow.AddHours(1));
        Controls.Click(start);
    }

    static Button? Reachable(string name) => Tour.ReachableButtons().FirstOrDefault(button => button.Object.Name == name);

    void Wait(int frames)
    {
        for (; frames > 0; frames--) Step();
    }

    void Step()
    {
        m_Frames++;
        Stage.Step();
        Watchdog.Look();
        if (Platform.QuitAsked) Close();
    }

    void Start(DateTime now)
    {
        App.MakeRepeatable(m_Whim.Next(), now);
        Scenes.Load(SceneConfig.SCENE_SPLASH);
    }

    void Close()
    {
        Platform.Close();
        Crash();
    }

    /// <summary>The next start finds the files as they are at this instant, whatever the objects write as they are destroyed.</summary>
    void Crash()
    {
        Watchdog.NoteEnd();
        var now = Clock.UtcNow;
        var reachable = Platform.Reachable;

        // A worker may rename the backup's draft at any moment.
        var files = Directory.GetFiles(Folders.Data).Where(path => !path.Contains(".backup.new"))
            .ToDictionary(path => path, File.ReadAllBytes);
        App.Reset();
        foreach (string path in Directory.GetFiles(Folders.Data)) File.Delete(path);
        foreach (var (path, bytes) in files) File.WriteAllBytes(path, bytes);
        Platform.Reachable = reachable;
        Start(now);
    }

    static int FramesOf(float seconds) => (int)(seconds / Stage.UsualFrame);
}
