/*
 * Names the remote values that MyFirebase and its callers look up. A key must match, letter case
 * included, the one in the defaults or the override file; where it is in neither, the caller's
 * default is used without a message.
 */
namespace Gildrun.Services;

public static partial class MyFirebase
{
    public const string KEY_STORE_URL = "appstore_url_android";
    public const string KEY_APP_VERSION = "android_version";
    public const string KEY_APP_VERSION_CODE = "android_version_code";
    public const string KEY_APP_UPDATE_MESSAGE = "app_update_message";
    public const string KEY_FACEBOOK_URL = "facebook_url";
    public const string KEY_SERVER_MAINTAIN = "server_maintain";
    public const string KEY_SERVER_MAINTAIN_MSG = "server_maintain_msg";
    public const string KEY_SERVER_MAINTAIN_LINK = "server_maintain_link";
    public const string SHOW_BUTTON_GIFTCODE = "show_btn_gift_code";
    public const string REQUEST_TIME_OUT = "request_time_out";
    /// <summary>
    /// Init copies it into QLGameLog.MAX_LAST_EVENT, or 3 when the value is missing or no whole
    /// number.
    /// </summary>
    public const string LOG_LAST_EVENT = "log_last_event";
    public const string UPDATE_TIME_OUT = "update_time_out";
    public const string AUTO_CHECK_LANGUAGE = "auto_check_language";
    /// <summary>
    /// A comma-separated list; a missing or empty text counts as "en". The parts are not trimmed,
    /// so "en, vi" yields " vi" with its space.
    /// </summary>
    public const string LANGUAGE_ENABLE = "language_enable";
    public const string FORCE_UPDATE = "force_update";
    public const string RETRY_AD_TIME = "retry_ad_time";
    public const string RETRY_AD_DELAY = "retry_ad_delay";
    /// <summary>
    /// IsChooseReward takes a whole number above 0 as on; a missing value counts as 0, so off.
    /// </summary>
    public const string CHOOSE_REWARD = "choose_reward";
    public const string SYNC_DATA_INTERVAL = "sync_data_interval";
    public const string TIME_TUTORIAL_SKIP = "time_tutorial_skip";
    public const string TIME_TUTORIAL_NEXT = "time_tutorial_next";
    public const string AD_CLOSE_WAIT = "ad_close_wait";
    public const string HOME_ADS_RUBY = "home_ads_ruby";
    public const string POPUP_BUY_GOLD_STATUS = "popup_buy_gold_status";
    public const string CLIENT_NAME = "client_name";
    public const string REQUIRE_ONLINE = "require_online";
    public const string SAVED_GAME_START = "saved_game_start_15";
    public const string RUBY_INTER_REWARD = "ruby_inter_reward";
    public const string SHOP_LOCK_CHEST_TUT = "shop_lock_chest_tut";
    public const string DISABLE_TUT = "disable_tut";
    public const string BP_REQUIRE_INTERNET = "bp_require_internet";
    public const string ENDLESS_REQUIRE_INTERNET = "endless_require_internet";
    public const string EVENT_REQUIRE_INTERNET = "event_require_internet";
    /// <summary>
    /// Init notes its text as a property of the player, or "none" when the key is unknown.
    /// </summary>
    public const string PREDICTION_TYPE = "prediction_type";
    public const string CHEST_FREE_FIRST = "chest_free_first";
    public const string DAILY_GIFT_X2 = "daily_gift_x2";
    public const string ENABLE_DAILY_GIFT = "enable_daily_gift";
}
