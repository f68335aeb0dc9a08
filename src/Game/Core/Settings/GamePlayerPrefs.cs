using System.Globalization;

namespace Gildrun.Core;

/// <summary>The game's stored preferences. Every setter writes to disk, so set them at events and never each frame.</summary>
public static partial class GamePlayerPrefs
{
    public static bool HasKey(string key) => Preferences.Has(key);

    public static int GetInt(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);

    public static void SetInt(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Flush();
    }

    /// <summary>Flags are stored as numbers; anything above 0 is on.</summary>
    public static bool GetFlag(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) > 0;

    public static void SetFlag(string key, bool value) => SetInt(key, value ? 1 : 0);

    public static string GetString(string key, string defaultValue = "") => Preferences.GetString(key, defaultValue);

    public static void SetString(string key, string? value)
    {
        Preferences.SetString(key, value ?? "");
        Preferences.Flush();
    }

    /// <summary>The default when nothing is stored; 0 when what is stored is no number.</summary>
    public static double GetDouble(string key, double defaultValue = 0)
    {
        if (!HasKey(key)) return defaultValue;
        return double.TryParse(GetString(key), NumberStyles.Any, CultureInfo.InvariantCulture, out double value) ? value : 0;
    }

    public static void SetDouble(string key, double value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static DateTime? GetDate(string key) => Preferences.GetDate(key);

    public static void SetDate(string key, DateTime value)
    {
        Preferences.SetDate(key, value);
        Preferences.Flush();
    }

    /// <summary>For a short wait, by the device's clock.</summary>
    public static void SetLastTimeNow(string key) => SetDate(key, Clock.Now);

    /// <summary>Whole seconds since <see cref="SetLastTimeNow"/>, or -1 when it was never called for the key.</summary>
    public static int CheckLastTime(string key) => GetDate(key) is { Ticks: > 0 } last ? (int)(Clock.Now - last).TotalSeconds : -1;

    /// <summary>Adds an item to a list with commas, unless it is there.</summary>
    public static void SetList(string key, string item)
    {
        if (!IsInList(key, item)) SetString(key, $"{GetString(key)},{item}");
    }

    public static bool IsInList(string key, string item) => GetString(key).Split(',').Contains(item);

    public static void ClearAll()
    {
        Preferences.Clear();
        Preferences.Flush();
    }

    public static void Increase(string key) => SetInt(key, GetInt(key) + 1);
}
