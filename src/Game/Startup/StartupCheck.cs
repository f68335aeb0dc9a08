using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

using static Gildrun.Core.GamePlayerPrefs;

namespace Gildrun.Startup;

/// <summary>What is looked at before the first scene: a new day, which the home looks for too, and what the server has not been told yet.</summary>
public static class StartupCheck
{
    /// <summary>A step that fails is logged, and the others still run.</summary>
    public static void CheckOnOpenGame()
    {
        Log.Guard("Counting the session", () => GameTracking.TrackSession(DBHelper.GetGameData()));
        Log.Guard("Beginning the day", CheckNewDay);
        Log.Guard("Beginning the day's quests", QuestDayUtils.CheckNewDay);
        Log.Guard("Taking over what was left", OfflineLogic.TakeOverOlderLists);
        Log.Guard("Sending the advertising id", CheckIDFA);
        Log.Guard("Reporting the configuration's version", CheckPlayerLastConfig);
        Log.Guard("Queueing the talents", MigratePlayerUpgrade);
        Log.Guard("Carrying the first drop over", MigrateFirstDrop);
    }

    /// <summary>A desktop has no advertising id to ask for; one that came with the stored preferences is sent once.</summary>
    public static void CheckIDFA()
    {
        if (!GetFlag(PREF_SENT_ADS_ID_TO_SERVER)) SendIDFAToServer();
    }

    public static void SendIDFAToServer()
    {
        if (GetString(PREF_ADVERTISING_ID) is not { Length: > 0 } id) return;

        APIHelper.UpdatePlayerData(new() { ["advertisingId"] = id }, (ok, _, _) => SetFlag(PREF_SENT_ADS_ID_TO_SERVER, ok));
    }

    public static void CheckPlayerLastConfig()
    {
        if (DBHelper.GetPlayer() is not { uid: not "", last_config: not Constants.CONFIG_VERSION } player) return;

        player.last_config = Constants.CONFIG_VERSION;
        APIHelper.UpdatePlayerData(new() { ["last_config"] = $"{Constants.CONFIG_VERSION}" }, null);
    }

    public static void MigratePlayerUpgrade()
    {
        if (GetFlag(MIGRATED_PLAYER_UPGRADE)) return;

        foreach (var talent in DBHelper.GetListPlayerUpgrades()) TaskCreator.AddTaskPlayerUpgrade(talent);
        SetFlag(MIGRATED_PLAYER_UPGRADE, true);
    }

    /// <summary>The first time in a day by UTC: fills up the stamina, lets ads pay again, and counts the day.</summary>
    public static void CheckNewDay()
    {
        if (DBHelper.GetGameData() is not { } gameData) return;

        var today = MyUtils.GetTimeFrameNow(24);
        var lastDay = GetString(PREF_CURRENT_GAME_DATE);
        if (today != lastDay)
        {
            BeginDay(gameData, isFirst: lastDay == "");
            foreach (var reward in DBHelper.GetListWatchAdReward()) Preferences.SetInt(PREF_WATCH_ADS_COUNT + reward.location, 0);

            // Last, so that a crash cannot leave the day marked but its stamina unwritten.
            SetString(PREF_CURRENT_GAME_DATE, today);
            Messages.Post(GameEvent.UPDATE_STAMINA);
        }
        QLGameLog.SetFirebaseUserProperty(UserProperty.LOGIN_DAY_COUNT, $"{gameData.data.login_day_count}");
    }

    static void MigrateFirstDrop()
    {
        if (UserData.GetDataInt(UserData.FIRST_DROP_FINISH, -1) < 0) UserData.SetDataInt(UserData.FIRST_DROP_FINISH, GetInt(PREF_FIRST_DROP_FINISH));
    }

    static void BeginDay(DBGameData gameData, bool isFirst)
    {
        int fullStamina = GameUtils.GetMaxStaminaConfig();
        if (gameData.stamina is { type: DBStamina.Regenerating } stamina && stamina.value < fullStamina)
        {
            stamina.value = fullStamina;
            stamina.start_time = MyTimeManager.Now;
        }

        if (!isFirst) gameData.data.login_day_count++;
        gameData.daily_reset_time = MyTimeManager.Now;
        DBHelper.SaveGameData(gameData);
        DBHelper.PersitGameData();
        TaskCreator.AddTaskUpdateGameData();
    }
}
