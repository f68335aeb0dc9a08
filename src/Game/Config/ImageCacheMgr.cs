using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Config;

/// <summary>The pictures that are fetched before any screen asks for them.</summary>
public static class ImageCacheMgr
{
    const string Done = "pref_load_cache_images_18";

    static readonly string[] s_Characters = ["hank", "jenny"];

    /// <summary>Asks for them once in an installation, whether or not they come.</summary>
    public static void LoadCache()
    {
        if (GamePlayerPrefs.GetFlag(Done)) return;

        foreach (string name in s_Characters)
            ImageCacheLoader.CheckCacheOrDownload($"{APIService.ASSETS_ENDPOINT}/images/Character/{name}.png");
        GamePlayerPrefs.SetFlag(Done, true);
    }
}
