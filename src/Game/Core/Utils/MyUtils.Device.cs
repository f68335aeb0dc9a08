using System.Text;

namespace Gildrun.Core;

public static partial class MyUtils
{
    const string UsualFolder = "Data";
    const string AppIdentifier = "com.talvane.gildrun";

    /// <summary>The languages whose code in the game is not their usual one.</summary>
    static readonly Dictionary<string, string> s_LanguageCodes = new()
    {
        ["be"] = "by",
        ["zh"] = "cn",
        ["he"] = "iw",
        ["id"] = "in",
        ["nb"] = "no",
        ["nn"] = "no",
        ["sr"] = "sh",
        ["hr"] = "sh",
        ["vi"] = "vn",
    };

    static readonly string[] s_KnownLanguages =
        "af ar eu by bg ca cn cs da nl en et fo fi fr de el iw hu is in it ja ko lv lt no pl pt ro ru sh sk sl es sv th tr uk vn"
            .Split(' ');

    /// <summary>Whether there is a network at all; no server is asked.</summary>
    public static bool CheckInternet() => Platform.Reachable;

    public static void CopyToClipboard(string text) => Platform.Clipboard = text;

    public static string GetAppstoreURL() => BuildConfigs.NullableInstance.URL_STORE.Replace("[PACKAGE_NAME]", AppIdentifier);

    /// <summary>The word under which the server, the tables and the remote keys know this client.</summary>
    public static string GetCurrentRuntimePlatform() => "android";

    /// <summary>The installed build's number, which the update check compares.</summary>
    public static int GetAndroidVersionCode() => Constants.CONFIG_VERSION;

    /// <summary>The desktop's language as the game's two-letter code; "en" for one that has no code.</summary>
    public static string GetLanguageCode()
    {
        string code = s_LanguageCodes.GetValueOrDefault(Platform.Language, Platform.Language);
        return s_KnownLanguages.Contains(code) ? code : "en";
    }

    /// <summary>Replaces a text file among the player's files; a failure reaches the caller.</summary>
    public static void SaveStringToFile(string data, string file) =>
        Files.Replace(PlayerFile(UsualFolder, file), Encoding.UTF8.GetBytes(data));

    /// <summary>Replaces a text file in a folder of the player's, and answers whether that worked.</summary>
    public static bool SaveStringToFile(string data, string folder, string file)
    {
        try
        {
            Files.Replace(PlayerFile(folder, file), Encoding.UTF8.GetBytes(data));
            return true;
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            Log.Warning("Save string fail: " + failure.Message);
            return false;
        }
    }

    /// <summary>The file's text, or null when there is no such file.</summary>
    public static string? ReadStringFromFile(string file) => ReadStringFromFile(UsualFolder, file);

    /// <inheritdoc cref="ReadStringFromFile(string)"/>
    public static string? ReadStringFromFile(string folder, string file)
    {
        string path = PlayerFile(folder, file);
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    static string PlayerFile(string folder, string file) => Path.Join(Folders.Data, folder, file);
}
