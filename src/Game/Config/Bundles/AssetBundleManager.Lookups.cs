/*
 * Each lookup picks a bundle by name, gets the asset's full path from it, and asks Assets for the
 * thing at that path. Find does this for one bundle; FindDependent first requires the dependence
 * bundle, and FindInActs tries the numbered act bundles in turn. They go by m_ListAB and start no
 * download, so a bundle that is listed but not loaded yields null.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Config;

// One thing out of one bundle, by the end of its path; null when the bundle or the thing is missing.
public sealed partial class AssetBundleManager
{
    public Picture? LoadImageAsset(string imageName) => Find<Picture>(ASSET_IMAGES, imageName);
    public Template? LoadUIAsset(string assetName) => Find<Template>(ASSET_UI, assetName);
    public SoundClip? LoadAudioAsset(string fileName) => Find<SoundClip>(ASSET_AUDIO, fileName);
    public Picture? LoadHeroImage(string heroNameCode, string imageName) => Find<Picture>(GetBundleNameHero(heroNameCode), imageName);
    public Template? LoadLevelDesignAsset(string assetName) => Find<Template>(ASSET_LEVELDESIGN, assetName);
    public Template? LoadEnemyAsset(string assetName) => FindDependent(ASSET_ENEMY, assetName);
    public Template? LoadWeaponAsset(string assetName) => FindDependent(ASSET_WEAPON, assetName);
    public Template? LoadHeroAsset(string heroNameCode, string assetName) => FindDependent(GetBundleNameHero(heroNameCode), assetName);

    public Template? LoadBossAsset(string bossNameCode) =>
        IsAssetLoaded(ASSET_DEPENDENCE) ? FindInActs(GetBundleNameBossAct, bossNameCode) : null;

    /// <summary>
    /// The act goes into the asset's name and does not choose the bundle: Story_3 is looked for in
    /// act_2 first, then in act_3 and on.
    /// </summary>
    public Template? LoadMap(GameMode gameMode, int act) =>
        FindInActs(GetBundleNameAct, $"{(gameMode == GameMode.Challenge ? "Challenge" : "Story")}_{act}");

    /// <summary>The first act that is not there ends the search.</summary>
    Template? FindInActs(Func<int, string> nameOf, string assetName)
    {
        const int FirstAct = 2;
        // Listed is enough to go on: an act whose bundle is not loaded is passed over, but a gap
        // in m_ListAB stops the search, so with only act_2 and act_4 listed, act_4 is not tried.
        for (int act = FirstAct; act <= m_ActNumber && m_ListAB.ContainsKey(nameOf(act)); act++)
            if (Find<Template>(nameOf(act), assetName) is { } found) return found;
        return null;
    }

    Template? FindDependent(string bundleName, string assetName) =>
        IsAssetLoaded(ASSET_DEPENDENCE) ? Find<Template>(bundleName, assetName) : null;

    T? Find<T>(string bundleName, string assetName) where T : class
    {
        if (GetLoadedBundle(bundleName)?.PathOf(assetName) is not { } path) return null;

        SimpleLog.Log($"{assetName} from bundle {bundleName}");
        // The bundle has only supplied the path; the thing itself comes from Assets, and it may be
        // null as well.
        return Assets.Find<T>(path);
    }
}
