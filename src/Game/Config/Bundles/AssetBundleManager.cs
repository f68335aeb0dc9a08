using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Config;

/// <summary>
/// Fetches the bundles that the server offers, keeps them, and has them loaded before the first scene. What is in them wins over the game's
/// own from the next scene on (<see cref="Assets.LayOver"/>).
/// </summary>
public sealed partial class AssetBundleManager : SingletonObject<AssetBundleManager>
{
    public const string ASSET_DEPENDENCE = "dependence";
    public const string ASSET_LEVELDESIGN = "leveldesign";
    public const string ASSET_ENEMY = "enemy";
    public const string ASSET_WEAPON = "weapon";
    public const string ASSET_UI = "ui";
    public const string ASSET_IMAGES = "images";
    public const string ASSET_AUDIO = "audio";
    public const string ASSET_SCENE = "scene";
    public const string ASSET_HERO_SHARE = "hero_share";

    const string HeroGroup = "hero", TemplatePath = "Prefabs/Manager/AssetBundleManager";
    const int m_ActNumber = 7;

    static readonly string[] s_Common =
    [
        ASSET_DEPENDENCE, ASSET_LEVELDESIGN, ASSET_ENEMY, ASSET_WEAPON, ASSET_UI, ASSET_IMAGES, ASSET_AUDIO, ASSET_SCENE, ASSET_HERO_SHARE,
    ];

    readonly Dictionary<string, AssetBundleModel> m_ListAB = [];
    readonly List<AssetBundleModel> m_ListABDownload = [];

    /// <summary>What is laid over the game's own things, or will be with the next scene.</summary>
    readonly Dictionary<string, (string File, Bundle Bundle)> m_Loaded = [];

    /// <summary>What the server offers; null when it has not said so.</summary>
    List<BundleVersion>? m_Offered;

    public static string BASE_URL => $"{APIService.ASSETS_ENDPOINT}/assets";

    /// <summary>Whether a version that fails is not replaced by the one before.</summary>
    public bool IS_FORCE_UPDATE { get; private set; }

    /// <summary>Whether everything on the list is on this device already.</summary>
    public bool m_HasCache { get; private set; }

    public bool m_IsDownloadAdditional { get; private set; }

    /// <summary>Whether a run has come to its end.</summary>
    public bool IS_DOWNLOADED { get; private set; }

    /// <summary>How each bundle of this start fared: its version, and "cached", "downloaded" or "failed".</summary>
    public SortedDictionary<string, (int Version, string State)> Outcomes { get; } = new(StringComparer.Ordinal);

    public static new AssetBundleManager getInstance() => HasInstance
        ? SingletonObject<AssetBundleManager>.getInstance()
        : Template.Load(TemplatePath)!.Instantiate<AssetBundleManager>();

    /// <summary>Whether the first scene waits for the bundles.</summary>
    public static bool CheckNeedDownloadAssets() => Constants.USE_ASSET_BUNDLE && !Constants.TEST_ASSETBUNDLE_LOCAL;

    /// <summary>Whether bundles may come while the game is played.</summary>
    public static bool CheckCanUpdateByAssetBundle() => !Constants.USE_ASSET_BUNDLE;

    public static string GetAssetBundleURL(string assetName, string group, int version)
    {
        string game = $"v_{Constants.CONFIG_VERSION}";
        string place = $"{BASE_URL}/{game}/{game}_{version}/{PlatformFolder()}";
        return group == "" ? $"{place}/{assetName}" : $"{place}/{group}/{assetName}";
    }

    public static AssetBundleModel CreateABModel(string assetName, string group, int version) => new(assetName, group, version);

    public static string GetBundleNameHero(string code) => code.ToLowerInvariant();
    public static string GetBundleNameAct(int n) => $"act_{n}";
    public static string GetBundleNameBossAct(int n) => $"boss_act_{n}";

    /// <summary>Builds the download list; an additional one begins empty.</summary>
    public void InitListAssets(bool isAdditionalAsset)
    {
        IS_FORCE_UPDATE = DBHelper.GetConfigInt("force_update_bundle", 0) > 0;
        m_ListABDownload.Clear();
        m_IsDownloadAdditional = isAdditionalAsset;
        if (!isAdditionalAsset)
        {
            m_ListAB.Clear();
            foreach (var (name, group) in BundleNames()) InitAB(name, group);
        }
        foreach (var model in m_ListABDownload)
        {
            m_ListAB[model.m_Name] = model;
            if (m_Loaded.TryGetValue(model.m_Name, out var loaded) && loaded.File == model.CachedFile()) model.m_AssetBundle = loaded.Bundle;
        }
        m_HasCache = m_ListABDownload.TrueForAll(model => model.IsCached());
    }

    /// <summary>
    /// Appends a bundle in its configured version, else in the newest that is offered. What the server does not offer is left out.
    /// </summary>
    public void InitAB(string bundleName, string group)
    {
        const int FirstVersion = 1;
        var newest = m_Offered?.FindAll(one => one.name == bundleName).MaxBy(one => one.version);
        int version = DBHelper.GetConfigInt($"{bundleName}_version", newest?.version ?? FirstVersion);
        var listed = OfferOf(bundleName, version);
        if (m_Offered is not null && listed is null) return;

        m_ListABDownload.Add(new AssetBundleModel(bundleName, group, version) { Listed = listed, m_FileSize = listed?.size ?? 0 });
    }

    public bool IsAssetLoaded(string name) => GetLoadedBundle(name) is not null;

    public Bundle? GetLoadedBundle(string name) => m_ListAB.GetValueOrDefault(name)?.m_AssetBundle;

    /// <summary>Forgets every file. What is in use stays until the game ends.</summary>
    public static void ClearCaches() => BundleCache.Clear();

    /// <summary>Forgets the files of one bundle.</summary>
    public static void Forget(string name) => BundleCache.KeepOnly(name, null);

    /// <summary>From the next scene on, the game's own scenes come again instead of the bundle's.</summary>
    public void UnloadAllScenes()
    {
        m_Loaded.Remove(ASSET_SCENE);
        m_ListAB.GetValueOrDefault(ASSET_SCENE)?.m_AssetBundle = null;
    }

    /// <summary>Has everything that is loaded win over the game's own from now on.</summary>
    public void UseLoadedBundles()
    {
        var templates = Assets.LayOver([.. m_Loaded.Values.Select(loaded => loaded.Bundle)]);
        SoundConfig.getInstance().CheckReloadSounds();
        foreach (var template in templates)
            if (TrashMan.recycleBinFor(template) is { } bin) TrashMan.removeRecycleBin(bin);
    }

    protected override void OnInit()
    {
        HideUIDownload();
        Scenes.Unloaded += _ => UseLoadedBundles();
    }

    static string PlatformFolder() => OperatingSystem.IsMacOS() ? "mac" : OperatingSystem.IsWindows() ? "StandaloneWindows" : "Android";

    BundleVersion? OfferOf(string name, int version) => m_Offered?.Find(one => one.name == name && one.version == version);

    // What else is offered comes after the bundles that the game itself knows.
    IEnumerable<(string Name, string Group)> BundleNames()
    {
        if (m_Offered is { Count: 0 }) return [];

        var known = s_Common.Select(name => (name, ""))
            .Concat(DBHelper.GetAllPlayersHeroModels().Select(hero => (GetBundleNameHero(hero.m_NameCode), HeroGroup)))
            .ToList();
        return known.Concat((m_Offered ?? []).Select(one => (one.name, "")).ExceptBy(known.Select(one => one.Item1), one => one.name))
            .DistinctBy(one => one.Item1);
    }
}
