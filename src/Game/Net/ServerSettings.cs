namespace Gildrun.Net;

/// <summary>
/// The file "server.json" in the player's folder, which says whom the game talks to. Without it, that is the server inside.
/// </summary>
public sealed class ServerSettings
{
    public const string FileName = "server.json";

    /// <summary>Scheme and host of another game server: https, or http on this machine.</summary>
    public string Address = "";

    /// <summary>What the version line calls that other server: "Live", "Review" or "Test".</summary>
    public string Environment = "Test";

    /// <summary>Where the server inside the game keeps its data, starting from the player's folder.</summary>
    public string DataFile = "server.db";

    /// <summary>Scheme and host from which pictures are fetched; the game server's, when empty.</summary>
    public string AssetsAddress = "";

    /// <summary>An address that answers {"countryCode": ".."}; the game server's "/country", when empty.</summary>
    public string CountryAddress = "";

    /// <summary>Whether the first scene waits until everything is here that the server offers to download.</summary>
    public bool WaitForBundles;

    public static ServerSettings Load()
    {
        string path = Path.Combine(Folders.Data, FileName);
        try
        {
            return (File.Exists(path) ? Json.Read<ServerSettings>(File.ReadAllText(path)) : null) ?? new();
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            Log.Error($"Reading {FileName}", failure);
            return new();
        }
    }
}
