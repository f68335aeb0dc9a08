/*
 * Reads tuned values by name and turns their text into numbers, texts or lists. The plain getters
 * drop the found flag of the GetGameConfig methods, which tells a real value from a default that
 * happens to be equal. Numbers without a given list pass through one generic parser.
 */
using System.Globalization;
using System.Numerics;

namespace Gildrun.Data;

// A default stands in for a row that is missing or does not parse; an empty row is an empty text.
public static partial class DBHelper
{
    public static DBGameConfig? GetGameConfigByName(string? name) => GetItemById<DBGameConfig>(name);

    public static DBGameConfig? GetGameConfigByName(string? name, List<DBGameConfig>? listConfig) =>
        listConfig?.Find(row => row.name == name);

    public static int GetConfigInt(string name, int defaultValue = -1) => GetGameConfigInt(name, defaultValue).value;

    /// <summary>
    /// Searches the given rows alone; a null list gives the default, just as a missing name does.
    /// </summary>
    public static int GetConfigInt(string name, List<DBGameConfig>? listConfig, int defaultValue = -1) =>
        int.TryParse(GetGameConfigByName(name, listConfig)?.value, out int value) ? value : defaultValue;

    public static float GetConfigFloat(string name, float defaultValue = -1) => GetGameConfigFloat(name, defaultValue).value;

    public static string GetConfigString(string name, string defaultValue = "") => GetGameConfigString(name, defaultValue).value;

    /// <summary>
    /// Whole numbers allow a sign and outer blanks only, so "1.5" or "1,000" gives the default,
    /// while the float and double readers accept both.
    /// </summary>
    public static (bool found, int value) GetGameConfigInt(string name, int defaultValue = -1) =>
        ConfigNumber(name, NumberStyles.Integer, defaultValue);

    public static (bool found, float value) GetGameConfigFloat(string name, float defaultValue = -1) =>
        ConfigNumber(name, NumberStyles.Any, defaultValue);

    public static (bool found, double value) GetGameConfigDouble(string name, double defaultValue = -1) =>
        ConfigNumber(name, NumberStyles.Any, defaultValue);

    public static (bool found, string value) GetGameConfigString(string name, string defaultValue = "") =>
        GetGameConfigByName(name) is { } row ? (true, row.value) : (false, defaultValue);

    /// <summary>A tuned list of whole numbers; a piece that is none counts as 0.</summary>
    public static List<int> GetConfigIntList(string name, string defaultText, char separator) =>
    [
        .. GetConfigString(name, defaultText).Split(separator)
            .Select(piece => int.TryParse(piece, NumberStyles.Any, CultureInfo.InvariantCulture, out int number) ? number : 0),
    ];

    /// <summary>
    /// Two failures stay apart: the text "null" means that no version or name is there, an empty
    /// text that reading threw.
    /// </summary>
    public static string GetConfigSetName()
    {
        try
        {
            return Database.GetConfigVersions().FirstOrDefault()?.config_set_name ?? "null";
        }
        catch (Exception failure)
        {
            Log.Error("Reading the name of the configuration set", failure);
            return "";
        }
    }

    /// <summary>
    /// TryParse refuses null, so a missing row and a bad text both end as not found. The invariant
    /// culture makes "0.5" read alike whatever the device's language.
    /// </summary>
    static (bool, T) ConfigNumber<T>(string name, NumberStyles style, T defaultValue) where T : struct, INumber<T> =>
        T.TryParse(GetGameConfigByName(name)?.value, style, CultureInfo.InvariantCulture, out var value)
            ? (true, value)
            : (false, defaultValue);
}
