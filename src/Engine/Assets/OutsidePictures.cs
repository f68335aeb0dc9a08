namespace Gildrun.Engine;

/// <summary>Pictures that are no assets, by their address on the web or on this machine. Each is fetched once.</summary>
public static class OutsidePictures
{
    static readonly Dictionary<string, Task<Picture?>> s_Known = [];

    /// <summary>The picture, or null when it cannot be had; then the next call tries again.</summary>
    public static Task<Picture?> Load(string address)
    {
        var picture = s_Known.GetValueOrDefault(address);
        return picture is { IsCompleted: false } or { IsCompletedSuccessfully: true, Result: not null }
            ? picture
            : s_Known[address] = Fetch(address);
    }

    static async Task<Picture?> Fetch(string address)
    {
        byte[]? encoded = Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https"
            ? await Download(address)
            : await Workers.Run(() => ReadFile(uri is { IsFile: true } ? uri.LocalPath : address));
        return encoded is null ? null : await Workers.Run(() => Picture.Decode(encoded));
    }

    static async Task<byte[]?> Download(string address) =>
        await Http.Send(new HttpRequest(address)) is { IsDelivered: true } response ? response.Bytes : null;

    static byte[]? ReadFile(string file)
    {
        try { return File.ReadAllBytes(file); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"Reading the picture \"{file}\" failed: {failure.Message}");
            return null;
        }
    }

    [OnReset]
    static void Reset() => s_Known.Clear();
}
