namespace Gildrun.Engine;

/// <summary>Where the game's files lie.</summary>
public static class Folders
{
    /// <summary>What the build made: packs, templates, texts, levels and the packaged database. Only read.</summary>
    public static string Assets { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>The player's own files.</summary>
    public static string Data { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Gildrun");
}
