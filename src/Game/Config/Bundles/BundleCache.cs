using System.Security.Cryptography;
using System.Text;
using Gildrun.Net;

namespace Gildrun.Config;

/// <summary>
/// The bundles that came, as files "bundles/NAME/HASH-OF-THE-ADDRESS.SHA-256.bundle" in the player's folder. A file gets its name only when
/// it has been checked, and the name tells whether it is still the same.
/// </summary>
static class BundleCache
{
    const string Ending = ".bundle", ArrivingEnding = ".new";

    static string OfferFile => Path.Combine(Folder, "offer.json");

    static string Folder => Path.Combine(Folders.Data, "bundles");

    /// <summary>The bundles of which any version is there.</summary>
    public static string[] Names => Directory.Exists(Folder)
        ? [.. Directory.GetDirectories(Folder).Select(Path.GetFileName).OfType<string>().Where(IsName).Order(StringComparer.Ordinal)]
        : [];

    /// <summary>Names come from a server, and become a folder's.</summary>
    public static bool IsName(string name) => name.Length is > 0 and <= 40
        && name.All(letter => char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter) || letter == '_');

    /// <summary>What the server offers; without its answer, what it last said. Null when it never did.</summary>
    public static async Task<List<BundleVersion>?> LearnOffer()
    {
        var (ok, _, response) = await APIService.Awaited<BundleListResponse>(APIHelper.GetBundles);
        try
        {
            if (!ok) return File.Exists(OfferFile) ? Json.Read<List<BundleVersion>>(File.ReadAllText(OfferFile)) : null;

            var offered = response?.data?.FindAll(one => IsName(one.name)) ?? [];
            bool matters = offered.Count > 0 || File.Exists(OfferFile) || AssetBundleManager.CheckNeedDownloadAssets();
            if (matters) Files.Replace(OfferFile, Encoding.UTF8.GetBytes(Json.Write(offered)));
            return offered;
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            Log.Warning($"The list of bundles was not kept: {failure.Message}");
            return response?.data;
        }
    }

    /// <summary>Where a download of that bundle is written until it has been checked.</summary>
    public static string ArrivingFile(string name) => Path.Combine(Folder, name, name + ArrivingEnding);

    /// <param name="version">The version's <see cref="AssetBundleModel.GetCacheFormat()"/>.</param>
    public static string? FileOf(string version) => Directory.Exists(Path.GetDirectoryName(Path.Combine(Folder, version)))
        ? Directory.GetFiles(Folder, $"{version}.*{Ending}").FirstOrDefault()
        : null;

    public static string DigestOf(string file) => Path.GetFileName(file).Split('.')[1];

    /// <summary>Gives a checked download its name.</summary>
    public static void Take(AssetBundleModel model, string digest) =>
        File.Move(ArrivingFile(model.m_Name), Path.Combine(Folder, $"{model.GetCacheFormat()}.{digest}{Ending}"), overwrite: true);

    /// <summary>Opens a file that still is what came; it takes as long as reading it.</summary>
    /// <exception cref="InvalidDataException">It was changed since.</exception>
    public static Bundle Open(string name, string file)
    {
        using (var content = File.OpenRead(file))
        {
            if (Convert.ToHexStringLower(SHA256.HashData(content)) != DigestOf(file)) throw new InvalidDataException("its file was changed");
        }
        return Bundle.Open(name, file);
    }

    /// <summary>Removes the other files of a bundle, or all of them.</summary>
    public static void KeepOnly(string name, string? kept)
    {
        string folder = Path.Combine(Folder, name);
        if (!Directory.Exists(folder)) return;

        foreach (string file in Directory.GetFiles(folder).Where(file => file != kept)) Remove(file);
    }

    public static void Clear()
    {
        foreach (string name in Names) KeepOnly(name, null);
        Remove(OfferFile);
    }

    public static void Remove(string file)
    {
        try
        {
            if (File.Exists(file)) File.Delete(file);
        }
        catch (Exception failure) when (Files.IsFailure(failure))
        {
            Log.Warning($"An old bundle stays on the disk: {failure.Message}");
        }
    }
}
