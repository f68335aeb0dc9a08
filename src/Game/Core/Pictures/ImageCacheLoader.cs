namespace Gildrun.Core;

/// <summary>Fetches pictures ahead of need, without showing them.</summary>
public static class ImageCacheLoader
{
    /// <summary>It was there already, it has come now, or it did not come.</summary>
    public enum ImageCacheStatus { Loaded, LoadOk, LoadFail }

    public static void CheckCacheOrDownload(string? url, Action<ImageCacheStatus>? callback = null)
    {
        if (ImageCache.Find(url ?? "") is null) DownloadImage(url ?? "", callback).Forget();
        else callback?.Invoke(ImageCacheStatus.Loaded);
    }

    static async Task DownloadImage(string url, Action<ImageCacheStatus>? callback)
    {
        bool hasCome = await ImageCache.Fetch(url) is not null;
        callback?.Invoke(hasCome ? ImageCacheStatus.LoadOk : ImageCacheStatus.LoadFail);
    }
}
