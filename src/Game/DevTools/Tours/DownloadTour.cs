using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>The scene in which a player waits for his bundles. What comes is a copy of the game's own sounds.</summary>
public sealed class DownloadTour : TourArea
{
    const int Version = 1;

    public override string Name => "downloads";

    public override async Task Go(Tour tour)
    {
        ServerLink.Current.Local?.PublishBundle("audio", Version, Path.Combine(Folders.Assets, "sound.pack"));
        SceneCheckAssets.DownloadAsset(false, () => SceneHome.Open(SceneConfig.SCENE_CHECK_ASSETS));
        await tour.Reach(SceneConfig.SCENE_CHECK_ASSETS, () => SceneObject.FindAll<ProgressBar>().Any(bar => bar.Value is > 0.1f and < 1));
        await tour.SettleAtHome();
    }
}
