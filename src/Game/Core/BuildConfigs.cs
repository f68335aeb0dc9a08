namespace Gildrun.Core;

/// <summary>The addresses and ids that belong to one release; a file "build.json" among the assets sets them.</summary>
public sealed class BuildConfigs
{
    public static BuildConfigs NullableInstance => field ??= Load();

    public string URL_DISCORD { get; init; } = "";
    public string URL_FANPAGE { get; init; } = "";

    /// <summary>The game's page in its store, with "[PACKAGE_NAME]" where the game's identifier goes.</summary>
    public string URL_STORE { get; init; } = "https://store.example/apps/details?id=[PACKAGE_NAME]";

    /// <summary>The gift code that makes a player a tester.</summary>
    public string TESTER_GIFT_CODE { get; init; } = "Velko Past Our Sky!";

    public string MaxInterAndroid { get; init; } = "";
    public string MaxRewardAndroid { get; init; } = "";
    public string MaxBannerAndroid { get; init; } = "";
    public string AdmobAppOpenAdAndroid { get; init; } = "";
    public string AdjustDeeplinkToken { get; init; } = "";
    public string AdjustDeeplinkSeasonEventToken { get; init; } = "";
    public string AppsFlyerDevKey { get; init; } = "";
    public string AppsFlyerAppID { get; init; } = "";

    static BuildConfigs Load()
    {
        string path = Path.Combine(Folders.Assets, "build.json");
        return (File.Exists(path) ? Json.Read<BuildConfigs>(File.ReadAllText(path)) : null) ?? new BuildConfigs();
    }
}
