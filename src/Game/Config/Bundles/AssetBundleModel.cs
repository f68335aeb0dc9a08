using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Config;

/// <summary>One bundle of a download list, in the version that is wanted.</summary>
public sealed class AssetBundleModel(string name, string group, int version)
{
    const string LastVersion = "last_version_";
    const int NoVersion = -1;

    public string m_Name { get; } = name;

    /// <summary>The folder between platform and name in the address; empty for the common ones.</summary>
    public string m_Group { get; } = group;

    public string m_URL { get; private set; } = AssetBundleManager.GetAssetBundleURL(name, group, version);
    public int m_VersionCode { get; private set; } = version;

    /// <summary>The bundle, once it is here and loaded.</summary>
    public Bundle? m_AssetBundle { get; set; }

    public long m_FileSize { get; set; }

    /// <summary>What the server says of this version; null without a list.</summary>
    public BundleVersion? Listed { get; set; }

    /// <summary>What a version's files in the cache begin with, from the folder of bundles on.</summary>
    public static string GetCacheFormat(string bundleName, string url) => Path.Combine(bundleName, MyUtils.Md5Sum(url));

    /// <inheritdoc cref="GetCacheFormat(string, string)"/>
    public string GetCacheFormat() => GetCacheFormat(m_Name, m_URL);

    /// <summary>The version of a bundle that was last loaded; -1 when none ever was.</summary>
    public static int LastVersionOf(string name) => GamePlayerPrefs.GetInt(LastVersion + name, NoVersion);

    /// <inheritdoc cref="LastVersionOf"/>
    public int GetLastAvailableVersionCode() => LastVersionOf(m_Name);

    public void SaveLastAvailableVersionCode()
    {
        if (GetLastAvailableVersionCode() == m_VersionCode) return;

        GamePlayerPrefs.SetInt(LastVersion + m_Name, m_VersionCode);
        Preferences.FlushSoon();
    }

    /// <summary>Whether this very version was loaded last, and its file is still there.</summary>
    public bool IsCached() => GetLastAvailableVersionCode() == m_VersionCode && CachedFile() is not null;

    /// <summary>The cache's file, unless the server lists another one under the same version.</summary>
    public string? CachedFile() =>
        BundleCache.FileOf(GetCacheFormat()) is { } file && (Listed is null || BundleCache.DigestOf(file) == Listed.sha256) ? file : null;

    /// <summary>Removes all versions of it from the cache.</summary>
    public void ClearCache() => BundleCache.KeepOnly(m_Name, null);

    public void ChangeVersion(int version, BundleVersion? listed)
    {
        m_VersionCode = version;
        m_URL = AssetBundleManager.GetAssetBundleURL(m_Name, m_Group, version);
        Listed = listed;
    }
}
