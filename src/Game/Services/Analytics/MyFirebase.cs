using System.Globalization;

namespace Gildrun.Services;

/// <summary>Remote configuration: the built-in values, overridden by <see cref="OverrideFile"/> in the data folder.</summary>
public static partial class MyFirebase
{
    /// <summary>A flat JSON object of keys and values. On the desktop it stands in for the remote service.</summary>
    public const string OverrideFile = "remote-config.json";

    const string DefaultsFile = "remote-defaults.json";

    static Dictionary<string, string>? s_Values;

    /// <summary>Whether the services have started; until then the event log keeps nothing.</summary>
    public static bool m_FirebaseAvailable { get; internal set; }

    /// <summary>The user names that count as testers.</summary>
    public static string[] Testers => GetRemoteConfigString("list_tester", "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    static Dictionary<string, string> Values => s_Values ??= Load();

    /// <summary>The key's whole number; the default when there is none, or none that fits.</summary>
    public static int GetRemoteConfigInt(string key, int defaultValue = 0) =>
        int.TryParse(Values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public static float GetRemoteConfigFloat(string key, float defaultValue = 0) =>
        float.TryParse(Values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
        && float.IsFinite(value) ? value : defaultValue;

    /// <summary>The key's text, which may be empty; the default only for an unknown key.</summary>
    public static string GetRemoteConfigString(string key, string defaultValue = "") => Values.GetValueOrDefault(key, defaultValue);

    /// <summary>The key's text; the default for an empty text too.</summary>
    public static string GetRemoteConfigStringvalue(string key, string defaultValue) =>
        GetRemoteConfigString(key) is { Length: > 0 } text ? text : defaultValue;

    public static List<string> GetEnableLanguages() => [.. GetRemoteConfigStringvalue(LANGUAGE_ENABLE, "en").Split(',')];

    public static bool IsChooseReward() => GetRemoteConfigInt(CHOOSE_REWARD) > 0;

    /// <summary>Changes one value until the game ends, for tests and tools.</summary>
    internal static void Override(string key, object value) => Values[key] = AsText(value);

    static Dictionary<string, string> Load()
    {
        var values = ReadFile(Path.Combine(Folders.Assets, DefaultsFile));
        foreach (var (key, value) in ReadFile(Path.Combine(Folders.Data, OverrideFile))) values[key] = value;
        return values;
    }

    static Dictionary<string, string> ReadFile(string path)
    {
        try
        {
            var values = File.Exists(path) ? Json.Read<Dictionary<string, object?>>(File.ReadAllText(path)) : null;
            return values?.ToDictionary(entry => entry.Key, entry => AsText(entry.Value)) ?? [];
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            Log.Error($"Reading the remote values in {path}", failure);
            return [];
        }
    }

    static string AsText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    [OnReset]
    static void Reset()
    {
        s_Values = null;
        m_FirebaseAvailable = false;
    }
}
