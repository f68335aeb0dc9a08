/*
 * Copies the configuration table into public fields by reflection, so that battle code reads a
 * field instead of searching a table. LoadInitValues finds the fields marked with TunedAttribute,
 * in all parts of the class and static ones too, and Read turns each row into the field's type.
 * The shared instance holds only built-in values until LoadInitValues is called on it. Unlock
 * levels and ad switches are asked from DBHelper at each call instead, and Reset brings back the
 * state of a fresh start.
 */
using System.Reflection;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Config;

/// <summary>The game's tuned numbers as plain fields, copied from the configuration table once so that hot code pays nothing.</summary>
public sealed partial class GameConfigManager
{
    public const string PET_DEPLOY_TIME = "pet_deploy_time";
    public const string PET_UPGRADE_TIME = "pet_upgrade_time";
    public const string PET_UPGRADE_EPIC = "pet_upgrade_epic";

    const float NarrowestCamera = 28;
    const float UsualCamera = 32;

    [Tuned("cf_low_hp_threshold")] public static float CF_LOW_HP_THRESHOLD;
    [Tuned("cf_max_emergency_bomb")] public static int CF_MAX_EMERGENCY_BOMB;
    [Tuned("cf_max_emergency_hp")] public static int CF_MAX_EMERGENCY_HP;
    [Tuned("cf_max_emergency_magnet")] public static int CF_MAX_EMERGENCY_MAGNET;
    [Tuned("cf_enemy_bomb_spawn_threshold")] public static int CF_ENEMY_BOMB_SPAWN_THRESHOLD;
    [Tuned("cf_exp_magnet_spawn_threshold")] public static int CF_EXP_MAGNET_SPAWN_THRESHOLD;
    [Tuned("event_story_stamina")] public static int CF_STORY_EVENT_STAMINA;

    /// <summary>Below 1, the settings popup of a battle has no way out of the battle.</summary>
    [Tuned("show_home_first_run")] public static int CF_SHOW_SETTING_IN_GAME;

    /// <summary>Rewarded ads asked for since the skip-ads offer was last shown.</summary>
    public static int AD_WATCHED_IN_SESSION;

    /// <summary>The player's arena points as last read from the ranking.</summary>
    public static int ARENA_CURRENT_POINT;

    /// <summary>
    /// The static fields have no initial values of their own, so Reset must run here as well as on
    /// OnReset. A new static field needs its start value there.
    /// </summary>
    static GameConfigManager() => Reset();

    public static GameConfigManager instance { get; private set; } = new();

    public static GameConfigManager getInstance() => instance;

    public static void SetupFPS() => Window.FrameRate = GamePlayerPrefs.GetConfigFPS();

    public static void SetFPSMode(int mode) => SetTargetFPS(mode == 0 ? 30 : 60);

    public static void SetTargetFPS(int fps)
    {
        // Saved first, because SetupFPS reads the saved number back to set the window's rate.
        GamePlayerPrefs.SetConfigFPS(fps);
        SetupFPS();
    }

    public static bool CheckEnable_Ad_Interstitial() => DBHelper.GetConfigInt("enable_interstitial", 1) > 0;
    public static bool CheckEnable_Ad_Banner() => DBHelper.GetConfigInt("enable_banner", 1) > 0;
    public static bool IsUnlockHeroList() => true;
    public static int GetLevelUnlock_BattlePass() => DBHelper.GetConfigInt("bp_level_show", 3);
    public static int GetLevelUnlock_WeeklyEvent() => DBHelper.GetConfigInt("event_level_show", 3);
    public static int GetLevelUnlock_Talent() => DBHelper.GetConfigInt("upgrade_level_show", 2);
    public static int GetLevelUnlock_Patrol() => DBHelper.GetConfigInt("level_unlock_patrol", 3);

    /// <summary>Copies the configuration table into the fields that are marked <see cref="TunedAttribute"/>.</summary>
    public void LoadInitValues()
    {
        // A missing or empty text leaves the present set alone. The split is at commas only, so
        // spaces stay part of a name.
        if (DBHelper.GetConfigString("enable_event_tracking") is { Length: > 0 } events)
            QLGameLog.ENABLE_EVENTS = events.Split(',').ToHashSet();
        if (DBHelper.GetConfigString("enable_property_tracking") is { Length: > 0 } properties)
            UserProperty.ENABLE_PROPERTIES = properties.Split(',').ToHashSet();

        // A fresh instance serves as the record of the written values for fields marked Resets.
        // Creating it does not touch the static fields.
        var builtIn = new GameConfigManager();
        foreach (var field in typeof(GameConfigManager).GetFields())
        {
            // Passes over constants, fixed fields and running counters, which must not be written
            // from the table.
            if (field.GetCustomAttribute<TunedAttribute>() is not { } tuned) continue;

            // Must come before the keys are read, or it would wipe out the table's value.
            if (tuned.Resets) field.SetValue(this, field.GetValue(builtIn));
            foreach (string key in tuned.Keys)
                if (Read(key, field.FieldType, tuned) is { } value) field.SetValue(this, value);
        }

        // Runs after the loop, so it also catches a width that came from the table.
        if (CF_DEFAULT_CAM_WIDTH <= NarrowestCamera) CF_DEFAULT_CAM_WIDTH = UsualCamera;
    }

    static object? Read(string key, Type type, TunedAttribute tuned)
    {
        if (type == typeof(string)) return DBHelper.GetGameConfigByName(key) is { } row ? row.value : null;
        // The cast cuts toward zero: 3.9 becomes 3. Null means "no row", and the caller then
        // leaves the field alone.
        if (tuned.Cut) return DBHelper.GetGameConfigDouble(key) is (true, var number) ? (int)number : null;
        if (type == typeof(float) && !tuned.Whole) return DBHelper.GetGameConfigFloat(key) is (true, var fraction) ? fraction : null;

        // What is left is bool, enum, int and floats marked Whole. ChangeType is needed for the
        // floats, since SetValue is handed a boxed value that has to suit the field.
        if (DBHelper.GetGameConfigInt(key) is not (true, var whole)) return null;
        if (type == typeof(bool)) return whole > 0;
        return type.IsEnum ? Enum.ToObject(type, whole) : Convert.ChangeType(whole, type);
    }

    [OnReset]
    static void Reset()
    {
        // Replaces the instance, so a reference kept from before a reset still shows the old
        // numbers.
        instance = new GameConfigManager();
        CF_LOW_HP_THRESHOLD = 0.1f;
        CF_MAX_EMERGENCY_BOMB = 5;
        CF_MAX_EMERGENCY_HP = 1;
        CF_MAX_EMERGENCY_MAGNET = 3;
        CF_ENEMY_BOMB_SPAWN_THRESHOLD = 50;
        CF_EXP_MAGNET_SPAWN_THRESHOLD = 500;
        CF_STORY_EVENT_STAMINA = 5;
        CF_SHOW_SETTING_IN_GAME = 1;
        AD_WATCHED_IN_SESSION = 0;
        ARENA_CURRENT_POINT = 0;
    }
}
