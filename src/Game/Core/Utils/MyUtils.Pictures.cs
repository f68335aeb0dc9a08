namespace Gildrun.Core;

public static partial class MyUtils
{
    public static string CacheImage(Bitmap picture, string url) => SaveTextureToFile(picture, Md5Sum(url));

    public static Bitmap? LoadImageCache(string url) => GetTextureFromFile(Md5Sum(url));

    /// <summary>Keeps a picture among the cached ones, and answers its file's path.</summary>
    public static string SaveTextureToFile(Bitmap picture, string file) => ImageCache.Write(file, picture);

    public static Bitmap? GetTextureFromFile(string file) => ImageCache.Read(file);

    public static void ClearAllCachedImages() => ImageCache.Clear();
}
