namespace Gildrun.Core;

/// <summary>Fetches pictures ahead of need, without showing them.</summary>
public static class ImageCacheLoader
{
    /// <summary>It was there already, it has come now, or it did not come.</summary>
    public enum ImageCacheStatus { Loaded, LoadOk, LoadFail }

    public static void CheckCacheOrDownload(string? url, Action<ImageCacheStatus>? callback = null) =>
        Prefetch(url ?? "", callback).Forget();

    static async Task Prefetch(string url, Action<ImageCacheStatus>? callback)
    {
        var status = ImageCacheStatus.Loaded;
        if (ImageCache.Find(url) is null)
            status = await ImageCache.Fetch(url) is null ? ImageCacheStatus.LoadFail : ImageCacheStatus.LoadOk;
        callback?.Invoke(status);
    }
}
