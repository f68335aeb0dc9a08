/*
 * Reads and writes single values of the player's progress by key. Numbers, flags and counters are
 * all turned into text and pass through SetDataString, and are parsed again by GetDataInt. On
 * these two rest the run and popup counters, the tutorial flags, stored as 1 or 0, and the levels,
 * which start at 1. The constants are the keys under which existing progress is stored, so
 * changing one loses sight of the old value.
 */
namespace Gildrun.Data;

/// <summary>Small facts of the player's progress, kept as texts under keys inside the game data and saved with it.</summary>
public static partial class UserData
{
    public const string PLAY_STORY_MODE_COUNT = "play_story_mode_count";
    public const string PLAY_CHALLENGE_MODE_COUNT = "play_challenge_mode_count";
    public const string KEY_FINISH_TUT = "is_finish_tut";
    public const string KEY_TUT_BOMB = "is_finish_tut_bomb";
    public const string KEY_TUT_MAGNET = "is_finish_tut_magnet";
    public const string KEY_TUT_POTION = "is_finish_tut_potion";
    public const string KEY_TUT_FENCE = "is_finish_tut_fence";
    public const string KEY_TUT_REACH = "is_finish_tut_reach";
    public const string KEY_TUT_PET = "is_finish_tut_pet";
    public const string KEY_TUT_CHARGE = "is_finish_tut_charge";
    public const string KEY_TUT_BOX = "is_finish_tut_box";
    public const string KEY_ENDLESS_LEVEL = "endless_level";
    public const string KEY_EVENT_ENDLESS_LEVEL = "event_endless_level";
    public const string KEY_EVENT_STORY_LEVEL = "event_endless_story";
    public const string UPGRADE_NUMBER = "upgrade_number";
    public const string FIRST_DROP_FINISH = "first_drop_finish";
    public const string SHOW_RATE_FIRST_EPIC = "is_show_rate_first_get_epic";
    public const string SHOW_RATE_FIRST_HERO = "is_show_rate_first_get_hero";
    public const string LAST_PAID_RUN = "last_paid_run";

    /// <summary>
    /// Goes before the popup's own key, so "shop" is counted under "count_show_shop" and can't
    /// clash with another property.
    /// </summary>
    const string ShowCount = "count_show_";

    /// <summary>The default is for a missing value; one that is no number reads as 0.</summary>
    public static int GetDataInt(string key, int defaultValue = 0) => GetDataInt(DBHelper.GetGameData(), key, defaultValue);

    /// <summary>
    /// Missing game data and an empty text also give the default, and a number too large for an int
    /// reads as 0. With a default of 5, a missing value gives 5, "7" gives 7 and "abc" gives 0.
    /// </summary>
    public static int GetDataInt(DBGameData? gameData, string key, int defaultValue = 0) =>
        gameData?.data.user_property.GetValueOrDefault(key) is not { Length: > 0 } text ? defaultValue
        : int.TryParse(text, out int value) ? value : 0;

    public static void SetDataInt(string key, int value) => SetDataString(key, $"{value}");

    /// <summary>
    /// An empty text is treated like a missing one, so a caller with a default can't tell the two
    /// apart.
    /// </summary>
    public static string GetDataString(string key, string defaultValue = "") =>
        DBHelper.GetUserProperty(key, defaultValue) is { Length: > 0 } text ? text : defaultValue;

    public static void SetDataString(string key, string value) => DBHelper.SetUserProperty(key, value);

    /// <summary>Is stored with the next save of the game data.</summary>
    public static void ClearKey(string key) => DBHelper.ClearUserProperty(key);

    /// <summary>
    /// The default serves this reading only; CountShowPopup starts from 0 whatever is passed here.
    /// </summary>
    public static int GetCountShowPopup(string key, int defaultValue = 0) => GetDataInt(ShowCount + key, defaultValue);

    public static int CountShowPopup(string key) => Count(ShowCount + key);

    public static int GetPlayStoryModeCount() => GetDataInt(PLAY_STORY_MODE_COUNT);

    /// <summary>Counts one more run.</summary>
    public static void SetPlayStoryModeCount() => Count(PLAY_STORY_MODE_COUNT);

    public static int GetPlayChallengeModeCount() => GetDataInt(PLAY_CHALLENGE_MODE_COUNT);

    /// <summary>Counts one more run.</summary>
    public static void SetPlayChallengeModeCount() => Count(PLAY_CHALLENGE_MODE_COUNT);

    public static int GetUpgradeNumber() => DBHelper.GetUserPropertyInt(UPGRADE_NUMBER, -1);

    public static void SetUpgradeNumber(int number) => SetDataInt(UPGRADE_NUMBER, number);

    /// <summary>
    /// The number of the last talent level bought, counted from 0: talents at levels 2 and 1 give
    /// 2, and no talents give -1, the default of GetUpgradeNumber.
    /// </summary>
    public static int GetUpgradeTalentNumber() => DBHelper.GetListPlayerUpgrades().Sum(talent => talent.level) - 1;

    public static int GetEndlessLevel() => GetLevel(KEY_ENDLESS_LEVEL);

    public static int GetEventEndlessLevel() => GetLevel(KEY_EVENT_ENDLESS_LEVEL);

    public static int GetEventStoryLevel() => GetLevel(KEY_EVENT_STORY_LEVEL);

    public static bool GetIsFinishTut() => GetDataInt(KEY_FINISH_TUT) > 0;

    public static void SaveIsFinishTut(bool done) => SetDataInt(KEY_FINISH_TUT, done ? 1 : 0);

    public static bool GetIsFinishTutItem(TutorialItem item) => KeyOf(item) is { } key && GetDataInt(key) > 0;

    public static void SaveIsFinishTutItem(TutorialItem item, bool done)
    {
        if (KeyOf(item) is { } key) SetDataInt(key, done ? 1 : 0);
    }

    /// <summary>
    /// EXP has no key, so saving it does nothing and asking for it gives false. A new item needs a
    /// case here, or its explanation is never remembered as done.
    /// </summary>
    static string? KeyOf(TutorialItem item) => item switch
    {
        TutorialItem.Bomb => KEY_TUT_BOMB,
        TutorialItem.Magnet => KEY_TUT_MAGNET,
        TutorialItem.HealingPotion => KEY_TUT_POTION,
        TutorialItem.Fence => KEY_TUT_FENCE,
        TutorialItem.Reach => KEY_TUT_REACH,
        TutorialItem.Pet => KEY_TUT_PET,
        TutorialItem.Charge => KEY_TUT_CHARGE,
        TutorialItem.Box => KEY_TUT_BOX,
        _ => null,
    };

    /// <summary>
    /// Returns the count after the addition, so that a caller of CountShowPopup knows which showing
    /// this is without a second read.
    /// </summary>
    static int Count(string key)
    {
        int count = Amounts.Add(GetDataInt(key), 1);
        SetDataInt(key, count);
        return count;
    }

    /// <summary>
    /// Raises a missing, unreadable or lower level to 1 and stores it, so the first reading of a
    /// level also writes to the game data.
    /// </summary>
    static int GetLevel(string key)
    {
        int level = GetDataInt(key);
        if (level < 1) SetDataInt(key, level = 1);
        return level;
    }
}
