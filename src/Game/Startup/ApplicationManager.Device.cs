/*
 * Keeps the country code in lower case in the preferences, and measures memory and battery against
 * limits that remote values can move.
 */
using Gildrun.Core;
using Gildrun.Services;

namespace Gildrun.Startup;

// Where the player is, and what their machine can bear.
public static partial class ApplicationManager
{
    public static string GetCountryCode() => GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_MY_COUNTRY);

    public static void SetCountryCode(string code) => GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_MY_COUNTRY, code.ToLowerInvariant());

    public static bool CheckIsLowMem() => Platform.Memory <= MyFirebase.GetRemoteConfigInt("low_mem_warning", 250);

    public static bool CheckIsLowDevice() => Platform.Memory < MyFirebase.GetRemoteConfigInt("low_mem_device", 4096);

    public static bool CheckIsLowBattery() => IsLow(Platform.BatteryLevel);

    /// <summary>
    /// A level of zero or below does not count as low: with the limit 0.1, 0.05 is low and 0 is
    /// not.
    /// </summary>
    static bool IsLow(float battery) => battery > 0 && battery <= MyFirebase.GetRemoteConfigFloat("low_battery", 0.1f);
}
