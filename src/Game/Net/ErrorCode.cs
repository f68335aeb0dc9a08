/*
 * Numbers the failures that an answer carries in error_code, and on which ErrorMgr decides what
 * the player sees. ErrorMgr.CodeOf takes the number from the answer, predicates such as
 * ShouldLogout and ShouldBuyGold pick the kind of notice, and getErrorCodeString uses the number
 * itself as the key of the text. A changed value would thus no longer match the server's answers
 * and would look up another text. The numbers are not unique: 11 and 508 each stand for two
 * constants, so a bare number can't always tell which one was meant.
 */
namespace Gildrun.Net;

/// <summary>Why an operation failed; the server and the rules on the device use the same numbers.</summary>
public static class ErrorCode
{
    /// <summary>The server answered, but taking its answer would cost the player data.</summary>
    public const int ANSWER_REFUSED = -3;

    /// <summary>The device's disk refused the operation, so nothing of it has happened.</summary>
    public const int NOT_SAVED = -2;

    /// <summary>No token, no answer in time, or one that could not be read.</summary>
    public const int NO_ANSWER = -1;

    /// <summary>
    /// Stands for no failure. When such an answer still lacks the data asked for,
    /// ErrorMgr.FailureOf turns 0 into NO_ANSWER, so that a failed request is never reported with a
    /// success code.
    /// </summary>
    public const int NONE = 0;
    /// <summary>
    /// One of the five codes of ErrorMgr.ShouldLogout, with 3, 4, 5 and 2204. For these, ShowError
    /// drops the caller's callback and ShowWithRetry offers no second try.
    /// </summary>
    public const int AUTHENTICATION_ERROR = 1;
    public const int SERVER_ERROR = 2;
    public const int ALREADY_LOGIN_ANOTHER_DEVICE = 3;
    public const int TOKEN_INVALID = 4;
    public const int PLAYER_NOT_FOUND = 5;
    /// <summary>
    /// Listed in ErrorMgr.ShouldBuyGold, so ShowError offers gold for the answer's gold_need
    /// instead of a message. A new code for missing gold gets that popup only once it is added to
    /// that list.
    /// </summary>
    public const int EQUIPMENT_NOT_ENOUGH_GOLD = 7;
    public const int NO_PLAYER = 8;
    public const int EQUIPMENT_NOT_ENOUGH_SHARD = 9;
    public const int EQUIPMENT_NOT_ENOUGH_MATERIAL = 10;
    public const int EQUIPMENT_LEVEL_LIMIT = 11;
    /// <summary>
    /// Has the same value as EQUIPMENT_LEVEL_LIMIT, so both limits share the text found under "11",
    /// and one switch can't have a case for each.
    /// </summary>
    public const int EQUIPMENT_LEVEL_LOWEST = 11;
    public const int LOGIN_NOT_EXIST = 12;
    public const int NOT_ENOUGH_MERGE_EQUIPMENT = 13;
    /// <summary>
    /// Listed in ErrorMgr.ShouldBuyRuby, so ShowError offers rubies for the answer's ruby_need. The
    /// ruby shortages of single features have their own codes and must be listed there too.
    /// </summary>
    public const int RUBY_NOT_ENOUGH = 26;
    public const int USERNAME_EXIST = 27;
    public const int EQUIPMENT_ROOM_LEVEL_LIMIT = 28;
    public const int HERO_ALREADY_FULLY_UPGRADE = 29;
    public const int MD5_CHECK_FAILED = 30;
    public const int EQUIPMENT_HERO_NOT_UNLOCK = 31;
    public const int HERO_LEVEL_UP_NOT_ENOUGH_GOLD = 32;
    public const int HERO_LEVEL_UP_NOT_ENOUGH_ELEMENT = 33;
    public const int HERO_LEVEL_UP_NOT_ENOUGH_MEDAL = 34;
    public const int HERO_NOT_ENOUGH_SHARD = 35;
    public const int HERO_LEVEL_MAX = 36;
    public const int HERO_EVOLVE_LOCKED = 37;
    public const int HERO_EVOLVE_REACH_MAX = 39;

    /// <summary>
    /// Unlike TOKEN_INVALID, this is not in ErrorMgr.ShouldLogout: ShowError shows its text and
    /// keeps the callback, and ShowWithRetry still offers a retry.
    /// </summary>
    public const int FB_TOKEN_INVALID = 123;
    public const int FB_ALREADY_LOGIN = 124;

    /// <summary>The name and its password, or its recovery code, don't match.</summary>
    public const int WRONG_SECRET = 2200;

    /// <summary>On another device, the account has got another game than this one.</summary>
    public const int OTHER_GAME_HAS_ACCOUNT = 2204;

    public const int MISSION_NOT_FOUND = 201;
    public const int ACT_NOT_FOUND = 202;
    public const int MISSION_NOT_STARTED = 203;

    public const int CHEST_NOT_FOUND = 301;
    public const int CHEST_ALREADY_OPENED = 302;
    public const int CHEST_WRONG_TYPE = 303;
    public const int CHEST_WRONG_NUM = 304;
    public const int CHEST_NOT_ENOUGH_RUBY = 305;
    public const int CHEST_TIME_INVALID = 306;
    public const int CHEST_FREE_OVER_QUOTA = 307;
    public const int CHEST_FREE_TIME_NOT_ENOUGH = 308;

    /// <summary>The row has been bought as often as it may be. Only the rules on the device answer it.</summary>
    public const int SHOP_SOLD_OUT = 599;

    public const int SHOP_WRONG_TYPE = 500;
    public const int SHOP_NOT_ENOUGH_RUBY = 501;
    public const int SHOP_FREE_TIME_LIMIT = 502;
    public const int SHOP_NOT_ENOUGH_GOLD = 507;
    /// <summary>
    /// Shares 508 with MERCHANT_NOT_ENOUGH_GOLD, and the answer's resourceType decides between
    /// them. With key or skip_ads_token, ShowError presents a NotEnough notice; with another type,
    /// 508 counts as missing gold.
    /// </summary>
    public const int SHOP_NOT_ENOUGH_KEY = 508;
    public const int MERCHANT_NOT_ENOUGH_GOLD = 508;
    public const int MERCHANT_NOT_ENOUGH_RUBY = 509;
    /// <summary>
    /// Its text comes from LanguageUtils.GetPurchaseFailMsg, not from a lookup under "510".
    /// </summary>
    public const int PURCHASE_FAIL = 510;

    public const int OFFER_ITEM_NOT_FOUND = 700;
    public const int OFFER_ITEM_NOT_ACTIVE = 701;

    public const int ROOM_NOT_ENOUGH_GOLD = 802;
    /// <summary>
    /// ErrorMgr.ShouldBuyRuby treats this as a shortage, so it opens the same ruby offer as
    /// ROOM_NOT_ENOUGH_RUBY.
    /// </summary>
    public const int ROOM_RUBY_NOT_ENABLE = 804;
    public const int ROOM_NOT_ENOUGH_RUBY = 806;

    public const int DAILY_MISSION_NOT_FOUND = 900;
    public const int DAILY_MISSION_UNKNOWN_OPEN_TYPE = 901;
    public const int DAILY_MISSION_NOT_ENOUGH_RUBY = 902;
    /// <summary>
    /// Not in ErrorMgr.ShouldBuyRuby, in contrast to ROOM_RUBY_NOT_ENABLE, so ShowError gives a
    /// plain message.
    /// </summary>
    public const int DAILY_MISSION_RUBY_NOT_ENABLE = 903;
    public const int DAILY_MISSION_ADS_NOT_ENABLE = 904;
    public const int DAILY_MISSION_ALREADY_COMPLETE = 905;
    public const int DAILY_MISSION_TASK_NOT_COMPLETE = 906;
    public const int DAILY_MISSION_NOT_COMPLETE = 907;

    public const int CHALLENGE_MISSION_NOT_FOUND = 1000;
    public const int CHALLENGE_MISSION_NOT_STARTED = 1001;
    public const int CHALLENGE_MISSION_LIMIT_DAY = 1002;
    public const int CHALLENGE_MISSION_NOT_ENOUGH_TICKET = 1003;
    public const int CHALLENGE_NOT_NONE_TICKET = 1004;
    public const int CHALLENGE_PLAYER_NOT_IN_TOP = 1005;
    public const int CHALLENGE_TOP_REWARD_RECEIVED = 1006;
    public const int CHALLENGE_TOP_REWARD_NOT_FOUND = 1007;
    public const int CHALLENGE_MAX_AD_TIME = 1008;
    public const int CHALLENGE_MISSION_NOT_UNLOCK = 1009;

    public const int CONFIG_NOT_AUTHORIZED = 1100;

    public const int ASSIGNMENT_NOT_FOUND = 1200;
    public const int HERO_BUSY = 1201;
    public const int ASSIGNMENT_REACH_LIMIT = 1202;
    public const int ASSIGNMENT_SLOT_BUSY = 1203;
    public const int ASSIGNMENT_TIME_NOT_ENOUGH = 1204;
    public const int ASSIGNMENT_RUBY_NOT_ENOUGH = 1205;
    public const int ASSIGNMENT_COULD_NOT_RESET = 1206;

    public const int SURVIVAL_MISSION_NOT_FOUND = 1300;
    public const int SURVIVAL_BOOST_NOT_ENOUGH_RUBY = 1301;

    public const int GIFT_CODE_INVALID = 1400;
    public const int GIFT_CODE_ALREADY_RECEIVE = 1401;

    public const int WATCH_ADS_CONFIG_NOT_FOUND = 1500;
    public const int WATCH_ADS_UNKNOWN_ERROR = 1501;

    public const int EVENT_NO_ATTEMPT_LEFT = 1600;
    public const int EVENT_NOT_ENOUGH_STAMINA = 1601;
    public const int EVENT_NO_RECHARGE_LEFT = 1602;
    public const int EVENT_NOT_ENOUGH_RUBY = 1604;
    public const int EVENT_NOT_ENOUGH_EVENT_COIN = 1605;

    public const int STRIKE_MISSION_NOT_FOUND = 1700;
    public const int STRIKE_BOOST_NOT_ENOUGH_RUBY = 1701;

    public const int STAMINA_NOT_FOUND = 1800;
    public const int STAMINA_REACH_LIMIT = 1801;
    public const int STAMINA_NOT_ENOUGH = 1803;

    public const int REVIVE_RUBY_NOT_ENOUGH = 1900;

    /// <summary>
    /// Missing gold (2000) and rubies (2002) lead to offers in ErrorMgr.ShowError, while missing
    /// arena tokens (2001) are told in a message.
    /// </summary>
    public const int ARENA_NOT_ENOUGH_GOLD = 2000;
    public const int ARENA_NOT_ENOUGH_ARENA_TOKEN = 2001;
    public const int ARENA_NOT_ENOUGH_RUBY = 2002;

    /// <summary>It is the player himself whom he names.</summary>
    public const int FRIEND_ONESELF = 2101;

    /// <summary>The two are no friends, or not any more.</summary>
    public const int FRIEND_NOT_ONE = 2107;

    /// <summary>A friend has been sent this day's stamina before.</summary>
    public const int FRIEND_GIFT_GIVEN = 2108;

    /// <summary>The player has brought the friend whose invitation he wants to follow.</summary>
    public const int FRIEND_OWN_GUEST = 2110;

    public const int TRAIT_NOT_ENOUGH_MATERIAL = 2600;
    public const int TRAIT_CHANGE_NULL = 2601;

    public const int UPGRADE_NOT_ENOUGH_GOLD = 3000;
    public const int UPGRADE_NOT_ENOUGH_LEVEL = 3001;
    /// <summary>
    /// Leads to a NotEnough notice only when the answer's resourceType is rune; with another type,
    /// ShowError falls back to the text of 3002.
    /// </summary>
    public const int UPGRADE_NOT_ENOUGH_RUNE = 3002;
    public const int UPGRADE_NO_UPGRADES = 3003;

    public const int SKIN_NOT_ENOUGH_BUTTON = 4000;

    public const int MINI_EVENT_NOT_FOUND = 5000;
    public const int MINI_EVENT_NOT_MEET_REQUIREMENT = 5001;
    public const int MINI_EVENT_END = 5002;
    public const int MINI_EVENT_NOT_ENOUGH_TOKEN = 5003;
    public const int MINI_EVENT_NOT_AD_PLAY_TIME = 5004;

    public const int PET_NOT_ENOUGH_EVOLVE_MATERIAL = 6000;
    public const int PET_NOT_ENOUGH_MATERIAL = 6001;

    public const int GRAVEYARD_PROGRESS_REWARD_EMPTY = 6100;
    public const int GRAVEYARD_PROGRESS_REWARD_NOT_FOUND = 6101;
    public const int GRAVEYARD_PROGRESS_REWARD_NOT_CLAIMABLE = 6102;
    public const int GRAVEYARD_WRONG_GATE_SLOT = 6103;
    public const int GRAVEYARD_SLOT_NOT_CONNECTED = 6104;
    public const int GRAVEYARD_BOARD_DATA_NULL = 6105;
    public const int GRAVEYARD_NOT_KILL_ALL_ENEMY = 6106;
}
