/*
 * Holds the string keys under which player properties and run events are logged, together with the
 * set of keys that are meant to reach the log. Callers pass a constant along with a value, as
 * MyAppsFlyer does with NETWORK, CAMPAIGN and ADGROUP. The set starts as BuiltIn, can be swapped
 * whole through its setter, and returns to BuiltIn when Reset runs. Declaring a constant doesn't
 * put it in the set: MATCH_START and ZONE_STATUS, for example, are left out.
 */
namespace Gildrun.Services;

/// <summary>The names of what the event log remembers about the player, and of the events of a run.</summary>
public static class UserProperty
{
    public const string CONFIG_SET_NAME = "config_set_name";
    public const string VERSION_CODE = "version_code";
    public const string USERNAME = "username";
    public const string PLAYER_ID = "player_id";
    public const string LEVEL = "level";
    public const string STAMINA = "stamina";
    /// <summary>
    /// The value is shorter than the constant's name, as with CURRENT_WORLD_ROOM further down. What
    /// is logged and configured is the value, so look for "best_time" there.
    /// </summary>
    public const string BEST_WORLD_TIME = "best_time";
    public const string BEST_CHAPTER_PVE = "best_chapter_pve";
    public const string BEST_CHAPTER_CHALLENGE = "best_chapter_challenge";
    public const string LAST_CHAPTER_RUN = "last_chapter_run";
    public const string TUT_STATUS = "tut_status";
    public const string EXP = "exp";
    public const string NETWORK = "network";
    public const string CAMPAIGN = "campaign";
    public const string ADGROUP = "adgroup";
    public const string ZONE_STATUS = "zone_status";
    public const string USER_SEGMENT = "user_segment";
    public const string LAST_EVENT = "last_event";
    public const string LOGIN_DAY_COUNT = "login_day_count";
    public const string TALENT_UPGRADED = "talent_upgraded";
    public const string ITEM_COLLECTED = "item_collected";
    public const string INTER_WATCHED = "inter_watched";
    public const string AD_WATCHED = "ad_watched";
    public const string SESSION_COUNT = "session_count";
    public const string GAME_OVER_COUNT = "game_over_count";
    public const string GAME_WIN_COUNT = "game_win_count";
    public const string GAME_PLAY_PVE = "game_play_pve";
    public const string GAME_WIN_PVE = "game_win_pve";
    public const string GAME_LOSE_PVE = "game_lose_pve";
    public const string GAME_PLAY_COUNT = "game_play_count";
    public const string MATCH_END = "match_end";
    public const string MATCH_START = "match_start";
    public const string CURRENT_WORLD_ROOM = "current_room";
    public const string CURRENT_RUN_REVIVED = "current_run_revived";
    public const string CURRENT_RUN_CORE_LEVEL = "current_run_core_level";
    public const string CURRENT_RUN_TIME = "current_run_time";
    public const string CURRENT_RESUME = "current_resume";
    public const string WORLD_START = "world_start";
    public const string PREDICTION_TYPE = "prediction_type";
    public const string LAST_PERKS = "last_perks";
    public const string CURRENCY = "currency";
    public const string PURCHASE = "purchase";

    /// <summary>The properties that are written to the log; the configuration may replace the set.</summary>
    public static IReadOnlySet<string> ENABLE_PROPERTIES { get; set; } = BuiltIn();

    /// <summary>
    /// Makes a fresh set on each call, so no two resets share an instance. Strings are compared
    /// exactly: "level" is in the set, "Level" is not. A new constant has to be added here too if
    /// it is to be enabled without configuration.
    /// </summary>
    static HashSet<string> BuiltIn() =>
    [
        CONFIG_SET_NAME, VERSION_CODE, USERNAME, PLAYER_ID, LEVEL, BEST_WORLD_TIME, CURRENCY, USER_SEGMENT, LOGIN_DAY_COUNT,
        TALENT_UPGRADED, PURCHASE, AD_WATCHED, SESSION_COUNT, GAME_PLAY_COUNT, PREDICTION_TYPE, LAST_CHAPTER_RUN, BEST_CHAPTER_PVE,
        BEST_CHAPTER_CHALLENGE, STAMINA, INTER_WATCHED, NETWORK, CAMPAIGN, ADGROUP,
    ];

    /// <summary>
    /// The property is static, so a set put in by the configuration would otherwise outlast the
    /// reset.
    /// </summary>
    [OnReset]
    static void Reset() => ENABLE_PROPERTIES = BuiltIn();
}
