using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Startup;

/// <summary>Looks after the game as a whole: starts the services that need fresh tables, and saves when the window goes away.</summary>
public static partial class ApplicationManager
{
    static readonly TimeSpan s_TimeToSend = TimeSpan.FromSeconds(5);

    /// <summary>Ties the game to the engine's events; once for each start.</summary>
    public static void Open()
    {
        Platform.BackgroundChanged += OnBackground;
        Platform.Quitting += OnQuit;
        Pressable.Used += SoundButton.PlayFor;
    }

    /// <summary>Run when the tables have been refreshed. A step that fails is logged, and the others still run.</summary>
    public static void InitApp()
    {
        Log.Guard("Getting the ads ready", AdMediationMgr.InitAds);
        Log.Guard("Finding the player's country", UpdateCountry);
        Log.Guard("Loading the formulas", MyUtils.LoadFunc);
        Log.Guard("Finding out where the player comes from", MyAppsFlyer.getInstance().InitSDK);
        Log.Guard("Telling the partner", MirrowGameUA.getInstance().InitSDK);
    }

    /// <summary>Asks for the country, unless it is known.</summary>
    public static void UpdateCountry()
    {
        if (MyUtils.CheckInternet() && GetCountryCode() == "") APIHelper.RequestCountry(SetCountryCode);
    }

    /// <summary>Has physics take longer steps on a machine that is short of power or memory.</summary>
    public static void CheckBatteryStatusChange()
    {
        bool isLow = CheckIsLowBattery() || CheckIsLowMem();
        Clock.PhysicsStep = isLow
            ? DBHelper.GetConfigFloat("cf_low_time_rate", 0.04f)
            : DBHelper.GetConfigFloat("cf_high_time_rate", 0.02f);
        if (!isLow) GameConfigManager.SetupFPS();
    }

    /// <summary>For a game whose window is gone: sends what has not arrived, so that another device can go on from here.</summary>
    public static void SendOn()
    {
        bool isAllSent = !DBService.IsOpen || UpdateTaskMgr.IsAllSent();

        // Of the game itself nothing may go on meanwhile. What is to be sent lies in the save.
        App.Reset();
        if (!isAllSent) Stage.Finish(UpdateTaskMgr.getInstance().SendAll(), s_TimeToSend);
        Preferences.Flush();
        App.Reset();
    }

    static void OnBackground(bool background)
    {
        if (!background)
        {
            QLAdUtils.CheckApplicationResume();
            return;
        }
        DBHelper.PersitGameData();
        QLAdUtils.LogPauseTime();
    }

    static void OnQuit()
    {
        Log.Guard("Paying for a watched ad", PopupAd.PayIfWatched);
        Log.Guard("Queueing the arena team", QueueArenaTeam);
        if (DBHelper.IsServerBehind) DBHelper.ReportGameData();
        DBHelper.PersitGameData();
    }

    static void QueueArenaTeam()
    {
        if (DBHelper.GetGameData() is not null && GameFeaturesUtils.IsUnlockedFeature(GameFeature.Arena))
            TaskCreator.AddTaskUpdatePlayerDataPVP();
    }
}
