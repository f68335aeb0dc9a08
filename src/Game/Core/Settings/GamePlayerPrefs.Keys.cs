/*
 * Spells the keys under which the device keeps its preferences. The other parts of this class pass
 * them to typed accessors, which settle the type and the default of a value, since a key carries
 * neither. Some keys are only a stem, which a level or an id completes before use.
 */
namespace Gildrun.Core;

// Installed games have values under these keys: none may change its spelling.
public static partial class GamePlayerPrefs
{
    public const string PREF_GAME_PLAYER_ID = "game_player_id";
    public const string PREF_GAME_PLAYER_TOKEN = "game_token";
    public const string PREF_ONE_SIGNAL_ID = "one_signal_user_id";
    /// <summary>
    /// Kept apart from the id itself: SaveOneSignalUserID does not touch this flag,
    /// SetIsSaveOneSignalID sets it.
    /// </summary>
    public const string PREF_IS_SAVE_ONE_SIGNAL_ID = "is_save_one_signal_user_id";
    public const string PREF_ADS_CONFIG = "ads_config";
    public const string PREF_CHECK_INTERS_FINISH = "check_inters_finish";
    public const string PREF_INTERS_LAST_CLOSE_TIME = "time_inters_last_close";
    public const string PREF_TIME_PAUSE_GAME = "time_pause_game";
    public const string PREF_WATCH_REWARD_TIME = "time_watch_reward";
    public const string PREF_FB_ID = "fb_id";
    public const string PREF_FB_NAME = "fb_name";
    public const string PREF_APPLE_ID = "apple_id";
    public const string PREF_APPLE_NAME = "apple_name";
    /// <summary>
    /// May be empty: GetCurHeroID then falls back to the hero noted in the game data.
    /// </summary>
    public const string PREF_CUR_HERO = "cur_hero";
    public const string PREF_CUR_MISSION = "cur_mission";
    public const string PREF_CONFIG_FPS = "config_fps";
    public const string PREF_CONFIG_DISABLE_TEST_MODE = "config_disable_test_mode";
    public const string PREF_WATCHED_INTRO = "pref_watched_intro";
    public const string PREF_LAST_PLAYED_DIFFICULTY = "pref_last_play_difficulty";
    public const string PREF_OPEN_GAME_COUNT = "pref_open_game_count";
    public const string PREF_CURRENT_GAME_DATE = "pref_current_game_date";
    public const string PREF_MY_COUNTRY = "my_country";
    /// <summary>
    /// GetLocalize reads a missing value as "en", while CheckLanguage reads it with an empty
    /// default to tell that no language has been stored yet.
    /// </summary>
    public const string PREF_MY_LOCALIZE = "my_localize";
    public const string PREF_ADVERTISING_ID = "pref_advertising_id";
    public const string PREF_SENT_ADS_ID_TO_SERVER = "pref_sent_ads_id_to_server";
    public const string PREF_SHOW_UPDATE_MSG = "pref_show_update_msg";
    public const string PREF_CLICK_RATE = "pref_click_rate";
    public const string PREF_CLICK_LOGOUT = "pref_click_logout";
    public const string PREF_FIRST_OPEN = "pref_first_open";
    public const string LAST_TIME_STAMINA_ADS = "pref_last_time_stamina_ads";
    /// <summary>
    /// A list with commas, not a flag. The first item is added to an empty text, so gear 12 and
    /// then 15 give ",12,15"; whole items are compared, so 1 is not found in it.
    /// </summary>
    public const string PREFT_LOAD_CACHE_GEARS = "pref_load_cache_gear";
    /// <summary>
    /// Holds three states: 0 is no reload, 1 is reload, 2 is reload because the player chose the
    /// server's game. GetFlag takes anything above 0 as on, so 2 counts as a reload too, and a
    /// missing value also does, by the default of IsShouldReloadPlayerData.
    /// </summary>
    public const string PREF_SHOULD_RELOAD_PLAYER_DATA = "pref_should_reload_player_data";
    public const string PLAYER_LAST_CONFIG = "pref_last_config";
    public const string SHOW_WELCOME = "pref_show_welcome";
    public const string PREF_USER_MAP_SEGMENT = "pref_user_map_segment";
    public const string PREF_CLIENT_LAST_VERSION = "pref_client_last_version";
    public const string PREF_LAST_SHOW_ADS_RUBY = "pref_last_show_ads_ruby";
    public const string PREF_SPLASH_SCREEN_BG = "pref_splash_screen_bg";
    public const string PREF_CUR_MISSION_STATS = "pref_cur_mission_stats";
    public const string PREF_RUN_LOST_BY_CLOSING = "pref_run_lost_by_closing";
    public const string PREF_FIRST_DROP_FINISH = "pref_first_drop_finish";
    public const string UNLOCK_NEW_WORLD = "pref_unlock_new_world";
    public const string CHOOSE_LOGIN_STATUS = "pref_choose_login_status";
    public const string MIGRATED_PLAYER_UPGRADE = "pref_migrated_player_upgrade";
    public const string OPEN_BATTLE_PASS_COUNT = "pref_open_battle_pass_count";
    public const string CLICK_PLAY_COUNT = "pref_click_play_count";
    /// <summary>
    /// Same spelling as CLICK_PLAY_COUNT, yet the entries stay apart: the accessors add an
    /// underscore and the level, so level 3 counts under "pref_click_play_count_3".
    /// </summary>
    public const string CLICK_PLAY_COUNT_LEVEL = "pref_click_play_count";
    public const string CLICK_PLAY_EVENT_COUNT = "pref_click_play_event_count";
    public const string SHOULD_SHOW_TUT = "pref_should_show_tut";
    public const string PREF_LOGGING_FB = "pref_logging_fb";
    public const string PREF_LAST_PLAY_TIME = "pref_last_play_time";

    // These two are followed by an id.
    public const string PREF_WATCH_ADS_COUNT = "pref_watch_ads_count_";
    public const string ACHIVEMENT_NOTI = "pref_achievement_noti_";
}
