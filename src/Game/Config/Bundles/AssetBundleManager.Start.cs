using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Config;

// What happens at each start of the game.
public sealed partial class AssetBundleManager
{
    Task m_Finding = Task.CompletedTask;
    Task m_Asking = Task.CompletedTask;

    /// <summary>What came at earlier starts is used from now on; that needs no server. With nothing there it does nothing.</summary>
    public static Task FindCachedBundles() => BundleCache.Names is { Length: > 0 } names
        ? getInstance().m_Finding = getInstance().OpenAll(names)
        : Task.CompletedTask;

    /// <summary>Asks what the server offers, and fetches in the background what is missing, unless the first scene waits for it.</summary>
    public static async Task CheckForBundles()
    {
        if (CheckNeedDownloadAssets())
        {
            await (getInstance().m_Asking = getInstance().AskForOffer());
            return;
        }
        var offered = await BundleCache.LearnOffer();
        bool isForced = DBHelper.GetConfigInt("force_update_bundle", 0) > 0;
        if (offered is { Count: > 0 } || isForced) await getInstance().FetchMissing(offered, isForced);
    }

    async Task AskForOffer() => m_Offered = await BundleCache.LearnOffer();

    async Task FetchMissing(List<BundleVersion>? offered, bool isForced)
    {
        await m_Finding;
        m_Offered = offered;
        InitListAssets(isAdditionalAsset: false);
        if (isForced || !m_HasCache) StartDownloadAsync();
    }

    async Task OpenAll(string[] names)
    {
        // The heroes are not known yet, so a bundle is looked for with and without their group.
        var models =
            from name in names
            from @group in new[] { "", HeroGroup }
            select new AssetBundleModel(name, @group, AssetBundleModel.LastVersionOf(name));
        await Task.WhenAll(models.ToList().Select(async model =>
        {
            if (await OpenCached(model) is { } bundle) Keep(model, bundle);
        }));
        UseLoadedBundles();
    }
}
