/*
 * Checks services that work behind the screens: singletons, scene loading, threaded work, stored
 * settings and the internet check. A test starts something, plays time forward and looks at what
 * callbacks or hooks have left behind. Keeper notes its hooks in order, so its list shows how far
 * a singleton got; it also runs the routine for the threaded work.
 */
using Gildrun.Core;
using Gildrun.Startup;

namespace Gildrun.Tests;

public sealed class ServiceTests : GameTest
{
    [Fact]
    public void ASecondSingletonIsCreatedButNeverRuns()
    {
        var first = Keeper.getInstance();
        var second = new SceneObject("Twin").Add<Keeper>();
        Frames();

        Assert.Equal(["create", "init", "enable", "frame"], first.Hooks);
        // The twin's creation hook runs, but init, enable and frame are withheld because another
        // instance already holds the place.
        Assert.Equal(["create"], second.Hooks);
        Assert.Same(first, Keeper.getInstance());

        first.Object.Destroy();
        // A destroyed instance gives up its place, and the next request makes a new one.
        Assert.NotSame(first, Keeper.getInstance());
    }

    [Fact]
    public void ALoadFromAPauseReportsRisingProgressAndFinishes()
    {
        Template.Define("Scenes/Meadow under test", "<Object/>");
        List<float> shares = [];
        string? finishedIn = null;
        // Game time stands still from here, so a load that waited for scaled time would never
        // finish.
        Clock.Scale = 0;

        SceneConfig.getInstance().LoadSceneAsync("Meadow under test", shares.Add, () => finishedIn = SceneConfig.GetCurScene());
        PlayUntil(() => finishedIn is not null);

        Assert.Equal("Meadow under test", finishedIn);
        // Equal to its own sorted copy means that the progress never falls; repeated values are
        // allowed.
        Assert.Equal(shares.Order(), shares);
        Assert.Equal((0, 1), (shares[0], shares[^1]));
    }

    [Fact]
    public void AnUnknownSceneLeavesNobodyWaiting()
    {
        bool finished = false;
        // The callback has to come even though the scene does not exist, or whoever waits for it
        // would wait forever.
        SceneConfig.getInstance().LoadSceneAsync("Nowhere", null, () => finished = true);

        PlayUntil(() => finished);
        ExpectError("Nowhere");
    }

    [Fact]
    public void FailedWorkStillWakesItsRoutine()
    {
        var routine = Keeper.getInstance().Run(IWork());

        PlayUntil(() => !routine.IsRunning);
        ExpectError("no luck");

        static IEnumerator<Wait> IWork()
        {
            // The exception is logged as an error and the wait still ends; otherwise the routine
            // would hang here.
            yield return new WaitForThreadedTask(() => throw new IOException("no luck"));
        }
    }

    [Fact]
    public void SettingsAndStampsOutliveACrash()
    {
        Assert.Equal(-1, GamePlayerPrefs.CheckLastTime("stamp"));
        GamePlayerPrefs.SetLastTimeNow("stamp");
        GameSetting.getInstance().SaveSetting_Music(false);
        GameSetting.getInstance().SaveSetting_ShakeCam(true);
        Seconds(2.5f);
        Crash();

        // A stamp that was never set gives -1. After 2.5 seconds the age is 2, as only whole
        // seconds count.
        Assert.Equal(2, GamePlayerPrefs.CheckLastTime("stamp"));
        // SOUND was not saved by this test and has to be on by itself.
        Assert.True(GameSetting.getInstance() is { MUSIC: false, SOUND: true, SHAKE_CAM: true });
    }

    [Fact]
    public void AScreenThatNeedsTheInternetGoesOnWhenItIsBack()
    {
        int wentOn = 0;
        var helper = new InternetHelper();
        helper.Init(2, () => wentOn++);
        Platform.Reachable = false;
        helper.CheckInternet();
        // Retrying while unreachable must not call back. Once the network is there, the callback
        // comes once, although there were two retries and a check.
        helper.RetryInternet();
        Seconds(1.1f);
        Assert.Equal(0, wentOn);
        Assert.False(InternetHelper.CanPlayWithNoInternet("unknown_key"));

        Platform.Reachable = true;
        helper.RetryInternet();
        Seconds(1.1f);
        Assert.Equal(1, wentOn);
    }

    public sealed class Keeper : SingletonObject<Keeper>
    {
        public List<string> Hooks { get; } = [];

        protected override void OnCreate()
        {
            // Noted before the base call, so it stands first whatever hooks that call sets off.
            Hooks.Add("create");
            base.OnCreate();
        }

        protected override void OnInit() => Hooks.Add("init");

        protected override void OnEnable() => Hooks.Add("enable");

        protected override void OnFrame() => Hooks.Add("frame");
    }
}
