using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using static Gildrun.Core.GamePlayerPrefs;

namespace Gildrun.Startup;

/// <summary>Takes the game from a cold start to a player who is ready to play. A step that fails is logged and passed over.</summary>
public static class StartUp
{
    /// <summary>All that happens behind the splash, short of opening a scene; it needs no window.</summary>
    /// <param name="nextPhase">Told when the login begins, and when it has succeeded.</param>
    /// <param name="tablesArrived">Told when the tables have been refreshed, which nothing waits for.</param>
    public static async Task MakeReady(Action? nextPhase = null, Action? tablesArrived = null)
    {
        var bundles = AssetBundleManager.FindCachedBundles();

        // Before the services, which would otherwise all begin without their tables.
        while (!TryOpenSave()) await InsistOnSave();
        StartServices(tablesArrived);
        await Later.RealSeconds(0);
        while (!await TryLogIn(nextPhase)) await InsistOnSave();

        // Out of the server's answer, and with a picture in between.
        await Later.RealSeconds(0);
        await bundles;
        PreparePlayer();
    }

    static bool TryOpenSave() => DatabaseFile.Attempt("Opening the save", () => DBService.getInstance());

    static Task InsistOnSave() => Questions.Insist("Common/error", Texts.Of("Common/save_unusable"));

    static void StartServices(Action? tablesArrived)
    {
        var config = GameConfigManager.getInstance();
        Log.Guard("Noting the start", NoteStart);
        Log.Guard("Opening the database", DBHelper.ClearCache);
        Log.Guard("Finding the player again", PlayerLogin.RecoverPlayerId);
        Log.Guard("Reading the remote values", MyFirebase.Init);
        Log.Guard("Choosing the language", LanguageUtils.CheckLanguage);
        Log.Guard("Checking the game's version", () => config.CheckUpdateGameVersion());
        Log.Guard("Listening for links", () => MyDeeplinkManager.getInstance().InitDeeplink());
        Log.Guard("Setting the reminders", SetReminders);
        Log.Guard("Setting up the sound", SoundManager.UpdateSoundMusicSetup);
        Log.Guard("Reporting the start", ReportStart);
        Log.Guard("Refreshing the tables", () => config.CheckUpdateGameConfig(ok =>
        {
            if (ok) tablesArrived?.Invoke();
            AssetBundleManager.CheckForBundles().Forget();
        }));
    }

    static void NoteStart()
    {
        MyTimeManager.getInstance().LogTimeOpenGame();
        GameTime.start_game_time = Clock.UtcNow;
        IncreaseOpenGameCount();
    }

    static void SetReminders()
    {
        LocalNotificationMgr.getInstance().InitLocalNotification();
        if (!GetFlag(PREF_FIRST_OPEN))
        {
            QLGameLog.LogEvent(QLGameLogCode.ql_first_open);
            SetFlag(PREF_FIRST_OPEN, true);
            LocalNotificationMgr.SendFirstSessionNotifications();
        }
        LocalNotificationMgr.SendNotiSessionStart(test: false);
    }

    static void ReportStart()
    {
        if (GetInt(PREF_USER_MAP_SEGMENT) is > 0 and var segment) QLGameLog.SetFirebaseUserProperty(UserProperty.USERNAME, $"{segment}");
        QLGameLog.LogEvent("load_flash_screen", ("time_elapse", MyTimeManager.getInstance().GetTimeFromOpenGame()));
    }

    // The one step that cannot be passed over: data that cannot be read must not be taken for no data.
    static async Task<bool> TryLogIn(Action? nextPhase)
    {
        try
        {
            await new PlayerLogin(nextPhase).Run();
            return true;
        }
        catch (Exception failure)
        {
            Log.Error("Finding the player", failure);
            return false;
        }
    }

    static void PreparePlayer()
    {
        SetReloadPlayerData(0);
        Log.Guard("Reading the tuned values", GameConfigManager.getInstance().LoadInitValues);
        Log.Guard("Reading the heroes", DBHelper.ForceReloadHeroConfigs);
        Log.Guard("Loading the hero", () => GameDataManager.getInstance().LoadHeroData(calcPower: true));
        Log.Guard("Asking for the date", MyTimeManager.getInstance().SetToday);
        StartupCheck.CheckOnOpenGame();
        Log.Guard("Finding the player's segment", () => UserSegmentManager.CheckMyUserSegment());
        Log.Guard("Saving for the first time", SaveOnce);
        QLGameLog.LogEvent("load_splash_complete", ("time", MyTimeManager.getInstance().GetTimeFromOpenGame()));
    }

    // The first save of a process is slow; here nobody feels it.
    static void SaveOnce()
    {
        DBHelper.SaveGameData();
        DBHelper.PersitGameData();
    }
}
