using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Core;

public static partial class GamePlayerPrefs
{
    const int ChosenByPlayer = 2;

    public static bool IsGearImageCache(int gearId) => IsInList(PREFT_LOAD_CACHE_GEARS, $"{gearId}");
    public static void SetGearImageCacheOk(int gearId) => SetList(PREFT_LOAD_CACHE_GEARS, $"{gearId}");

    public static int GetCurMissionID() => GetInt(PREF_CUR_MISSION, 1);
    public static void SaveCurMissionID(int id) => SetInt(PREF_CUR_MISSION, id);

    public static string GetCurMissionStats() => GetString(PREF_CUR_MISSION_STATS);
    public static void SaveCurMissionStats(string stats) => SetString(PREF_CUR_MISSION_STATS, stats);

    public static int GetConfigFPS() => GetInt(PREF_CONFIG_FPS, 60);
    public static void SetConfigFPS(int fps) => SetInt(PREF_CONFIG_FPS, fps);

    public static string GetOneSignalUserID() => GetString(PREF_ONE_SIGNAL_ID);
    public static void SaveOneSignalUserID(string id) => SetString(PREF_ONE_SIGNAL_ID, id);

    public static bool IsSaveOneSignalID() => GetFlag(PREF_IS_SAVE_ONE_SIGNAL_ID);
    public static void SetIsSaveOneSignalID(bool saved) => SetFlag(PREF_IS_SAVE_ONE_SIGNAL_ID, saved);

    public static string GetAdsConfig() => GetString(PREF_ADS_CONFIG);
    public static void SaveAdsConfig(string config) => SetString(PREF_ADS_CONFIG, config);

    public static string GetLocalize() => GetString(PREF_MY_LOCALIZE, "en");
    public static void SaveLocalize(string code) => SetString(PREF_MY_LOCALIZE, code);

    public static bool IsWatchedIntro() => GetFlag(PREF_WATCHED_INTRO);
    public static void SetWatchedIntro() => SetFlag(PREF_WATCHED_INTRO, true);

    public static int GetOpenGameCount() => GetInt(PREF_OPEN_GAME_COUNT);
    public static void IncreaseOpenGameCount() => Increase(PREF_OPEN_GAME_COUNT);

    public static int GetPlayCountLevel(int level) => GetInt($"{CLICK_PLAY_COUNT_LEVEL}_{level}");
    public static void IncreasePlayCountLevel(int level) => Increase($"{CLICK_PLAY_COUNT_LEVEL}_{level}");

    public static bool IsShouldReloadPlayerData() => GetFlag(PREF_SHOULD_RELOAD_PLAYER_DATA, true);

    /// <summary>With 1, the next read of the game data also comes from the database.</summary>
    public static void SetReloadPlayerData(int value)
    {
        SetInt(PREF_SHOULD_RELOAD_PLAYER_DATA, value);
        if (value == 1) DBHelper.ClearCache();
    }

    /// <summary>
    /// Whether the next start reloads without comparing: the player has chosen the server's game against this device's. It ends with that start.
    /// </summary>
    public static bool HasChosenServersGame() => GetInt(PREF_SHOULD_RELOAD_PLAYER_DATA) == ChosenByPlayer;

    public static void ChooseServersGame() => SetInt(PREF_SHOULD_RELOAD_PLAYER_DATA, ChosenByPlayer);

    public static string GetCurHeroID() =>
        GetString(PREF_CUR_HERO) is { Length: > 0 } uid ? uid : DBHelper.GetGameData()?.data.current_hero ?? "";

    /// <summary>
    /// Also notes the hero in the game data and tells the server, if it is another one than there. An empty uid only forgets what this
    /// device has noted: whoever fights in the loaded game goes on fighting.
    /// </summary>
    public static void SaveCurHeroID(string uid)
    {
        SetString(PREF_CUR_HERO, uid);
        if (uid is "" || DBHelper.GetGameData() is not { } gameData || gameData.data.current_hero == uid) return;

        gameData.data.current_hero = uid;
        DBHelper.SaveGameData(gameData);
        TaskCreator.AddTaskUpdateGameData();
    }
}
