namespace Gildrun.Core;

/// <summary>Pictures from the net: each is downloaded once and kept as a file that is named by the hash of its address.</summary>
public static class ImageCache
{
    // Lists show the same few pictures again and again, and each decoded one takes a texture.
    static readonly Dictionary<string, Picture> s_Decoded = [];

    static string Folder => Path.Combine(Folders.Data, "CachedImages");

    public static bool IsWebAddress(string address) => address.StartsWith("https://") || address.StartsWith("http://");

    /// <summary>The picture of an address without a download: one that was fetched before, or the game's own at that path.</summary>
    public static Picture? Find(string address)
    {
        if (!IsWebAddress(address)) return Assets.Find<Picture>(address);
        if (s_Decoded.TryGetValue(address, out var known)) return known;
        return Read(MyUtils.Md5Sum(address)) is { } bitmap ? s_Decoded[address] = bitmap.ToPicture(address) : null;
    }

    /// <summary>
    /// The picture of an address, downloaded if need be; null when none came, or one with both sides below the least size.
    /// </summary>
    public static async Task<Picture?> Fetch(string address, int minSize = 0)
    {
        if (Find(address) is { } known) return known;
        if (!IsWebAddress(address) || await Http.Send(new HttpRequest(address)) is not { IsDelivered: true } response) return null;
        if (await Workers.Run(() => Bitmap.Decode(response.Bytes)) is not { } bitmap) return null;
        if (Math.Max(bitmap.Width, bitmap.Height) < minSize) return null;

        Keep(MyUtils.Md5Sum(address), response.Bytes);
        return s_Decoded[address] = bitmap.ToPicture(address);
    }

    /// <summary>The picture in a file of the cache. A damaged file is deleted, so that its picture is fetched again.</summary>
    public static Bitmap? Read(string file)
    {
        string path = PathOf(file);
        if (!File.Exists(path)) return null;

        Bitmap? bitmap = null;
        Log.Guard("Reading a cached picture", () =>
        {
            bitmap = Bitmap.Decode(File.ReadAllBytes(path));
            if (bitmap is null) File.Delete(path);
        });
        return bitmap;
    }

    /// <summary>Keeps a picture as a PNG file of the cache, and answers the file's path.</summary>
    public static string Write(string file, Bitmap bitmap)
    {
        Keep(file, bitmap.ToPng());
        return PathOf(file);
    }

    public static void Clear()
    {
        s_Decoded.Clear();
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
    }

    static void Keep(string file, byte[] encoded) => Log.Guard("Caching a picture", () => Files.Replace(PathOf(file), encoded));

    static string PathOf(string file) => Path.Combine(Folder, Path.GetFileName(file));

    [OnReset]
    static void Reset() => s_Decoded.Clear();
}
