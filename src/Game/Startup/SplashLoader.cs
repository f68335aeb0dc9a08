using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Startup;

/// <summary>Lays the picture and the logo that the tables name, if they name any, over a screen's own.</summary>
public sealed class SplashLoader : Component
{
    [Child] SceneObject imgSplash = null!;
    [Child] SceneObject imgLogo = null!;

    public void UpdateUI()
    {
        if (IsDestroyed) return;
        Load(imgSplash, "splash_img", "Splash");
        Load(imgLogo, "logo_img", "Logo");
    }

    static void Load(SceneObject target, string key, string folder)
    {
        if (DBHelper.GetConfigString(key) is not { Length: > 0 } name) return;
        GameUtils.LoadImageOrUrl(target, $"Images/{folder}/{name}", $"{APIService.ASSETS_ENDPOINT}/images/{folder}/{name}.png");
    }
}
