/*
 * Holds the player's settings in memory and keeps them in step with the stored preferences. The
 * first getInstance creates the one instance, whose constructor loads each value or its default.
 * The save methods change the property and the stored value together, whereas setting a property
 * directly lasts only in memory.
 */
using Gildrun.Config;
using Gildrun.Startup;

namespace Gildrun.Core;

/// <summary>The player's settings: read once, and written back at every change.</summary>
public sealed class GameSetting
{
    /// <summary>
    /// Put before the property's name to form the key, as in "setting_SOUND". Renaming a property
    /// therefore changes its key, and the value stored under the old one is no longer found.
    /// </summary>
    const string KeyStart = "setting_";

    static GameSetting? s_Instance;

    GameSetting() => LoadSetting();

    public bool ANIM_UI { get; set; }
    public bool SOUND { get; set; }
    public bool MUSIC { get; set; }
    public bool CONFIRM_PURCHASE { get; set; }
    public bool SHOW_TEXT_DAM { get; set; }
    public bool SHOW_IMPACT_EFFECT { get; set; }
    public bool VIBRATION { get; set; }
    public int JOYSTICK_TYPE { get; set; }
    public int FPS_MODE { get; set; }

    public bool SHAKE_CAM { get; set; }

    public static GameSetting getInstance() => s_Instance ??= new GameSetting();

    public void LoadSetting()
    {
        ANIM_UI = Load(nameof(ANIM_UI), true);
        SOUND = Load(nameof(SOUND), true);
        MUSIC = Load(nameof(MUSIC), true);
        CONFIRM_PURCHASE = Load(nameof(CONFIRM_PURCHASE), false);
        SHOW_TEXT_DAM = Load(nameof(SHOW_TEXT_DAM), true);
        SHOW_IMPACT_EFFECT = Load(nameof(SHOW_IMPACT_EFFECT), true);
        VIBRATION = Load(nameof(VIBRATION), true);
        SHAKE_CAM = Load(nameof(SHAKE_CAM), false);
        JOYSTICK_TYPE = GamePlayerPrefs.GetInt(KeyStart + nameof(JOYSTICK_TYPE), 1);
        // The battery only decides the default. It is not written back, so it is judged again at
        // each load until a mode is saved.
        FPS_MODE = GamePlayerPrefs.GetInt(KeyStart + nameof(FPS_MODE), ApplicationManager.CheckIsLowBattery() ? 0 : 1);
    }

    public void SaveSetting_AnimUI(bool on) => Save(nameof(ANIM_UI), ANIM_UI = on);

    public void SaveSetting_ShakeCam(bool on) => Save(nameof(SHAKE_CAM), SHAKE_CAM = on);

    public void SaveSetting_Sound(bool on) => Save(nameof(SOUND), SOUND = on);

    public void SaveSetting_Music(bool on) => Save(nameof(MUSIC), MUSIC = on);

    public void SaveSetting_Vibration(bool on) => Save(nameof(VIBRATION), VIBRATION = on);

    public void SaveSetting_ConfirmPurchase(bool on) => Save(nameof(CONFIRM_PURCHASE), CONFIRM_PURCHASE = on);

    public void SaveSettings_JoystickType(int type) => GamePlayerPrefs.SetInt(KeyStart + nameof(JOYSTICK_TYPE), JOYSTICK_TYPE = type);

    public void SaveSetting_FPS(int mode)
    {
        // The assignment runs first and yields the value that is stored, so property and
        // preference cannot differ.
        GamePlayerPrefs.SetInt(KeyStart + nameof(FPS_MODE), FPS_MODE = mode);
        GameConfigManager.SetFPSMode(mode);
    }

    static bool Load(string name, bool defaultValue) => GamePlayerPrefs.GetFlag(KeyStart + name, defaultValue);

    static void Save(string name, bool on) => GamePlayerPrefs.SetFlag(KeyStart + name, on);

    /// <summary>
    /// Drops only the instance, not the stored values: the next getInstance loads them afresh.
    /// </summary>
    [OnReset]
    static void Reset() => s_Instance = null;
}
