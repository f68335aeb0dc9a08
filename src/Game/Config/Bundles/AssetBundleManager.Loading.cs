/*
 * Load tries the cache first and then downloads through Fetch, while Watch polls the transfer for
 * progress, silence or a newer run. Each load remembers m_Run as it was at its start; once that
 * number has moved on, the load ends without calling back. A file that fails to arrive, match or
 * open is removed and recorded in Outcomes, and the caller gets null. Keep is a separate last
 * step, by which a caller registers the bundle for the lookups.
 */
using Gildrun.Core;

namespace Gildrun.Config;

// One bundle on its way: out of the cache, or over the network into it.
public sealed partial class AssetBundleManager
{
    /// <summary>Seconds without a new byte after which a download is given up.</summary>
    const float m_TimeCheckOffline = 10;

    /// <summary>
    /// Caps a download whose size no server list gives: 256 &lt;&lt; 20 is 268,435,456 bytes.
    /// </summary>
    const long LargestBundle = 256 << 20;
    /// <summary>
    /// The short delay keeps the panel from flickering between two bundles: a next load that starts
    /// within it cancels the hiding in ShowUIDownload.
    /// </summary>
    const float PanelStays = 0.1f;

    [Child] SceneObject m_PanelUI = null!;
    [Child] ProgressBar m_ImgProgress = null!;
    [Child] Label m_LbBundleName = null!;
    [Child] Label m_LbProgress = null!;

    DelayedCall m_Hiding;

    /// <summary>Whether the manager's own panel tells which bundle is being fetched while a player waits.</summary>
    public bool SHOW_UI_DOWNLOAD { get; set; }

    public void ShowUIDownload()
    {
        m_Hiding.Cancel();
        if (SHOW_UI_DOWNLOAD && !m_IsDownloadAsync) m_PanelUI.Show();
    }

    public void HideUIDownload()
    {
        m_Hiding.Cancel();
        m_PanelUI.Hide();
    }

    /// <summary>Brings one bundle, and answers once: with it, or with the request that failed.</summary>
    public void LoadAssetBundle(AssetBundleModel model, Action<Bundle?, Download?> onComplete, Action<long, long>? onProgress = null) =>
        Load(model, onComplete, onProgress).Forget();

    async Task Load(AssetBundleModel model, Action<Bundle?, Download?> onComplete, Action<long, long>? onProgress)
    {
        int run = m_Run;
        long before = m_CurDownloadedBytes;
        m_LbBundleName.SetTerm("Default/download_package", model.m_Name);

        // Taken before the attempt, since a failed OpenCached removes the file and IsCached would
        // then answer otherwise.
        bool wasCached = model.IsCached();
        var bundle = wasCached ? await OpenCached(model) : null;
        Download? request = null;
        // A bundle that is left out reaches onComplete with neither a bundle nor a request.
        if (bundle is null && run == m_Run && !IsLeftOut(model))
        {
            ShowUIDownload();
            request = new Download(model.m_URL, BundleCache.ArrivingFile(model.m_Name))
            {
                Most = model.Listed?.size ?? LargestBundle,
                TimeOut = m_TimeCheckOffline,
            };
            bundle = await Fetch(model, request, run, before, onProgress);
            request.Dispose();
        }
        if (run != m_Run) return;

        m_Hiding.Cancel();
        m_Hiding = Later.CallInRealTime(PanelStays, HideUIDownload, Object);
        // Cached bundles add nothing, as LearnSize leaves them out of the total too: from 1000
        // bytes, a fetched bundle of 500 gives 1500, a cached or failed one 1000. A cached file
        // that proved unusable and was fetched again still counts as cached.
        m_CurDownloadedBytes = bundle is null || wasCached ? before : before + model.m_FileSize;
        onProgress?.Invoke(m_CurDownloadedBytes, 0);
        ShowProgress(bundle is null ? 0 : 1);
        onComplete(bundle, request);
    }

    /// <summary>The bundle out of the cache, or null when it is not there or not what it was. That is then forgotten.</summary>
    async Task<Bundle?> OpenCached(AssetBundleModel model)
    {
        if (model.CachedFile() is not { } file) return null;
        // A bundle already open from the same file is reused; another file under that name, as
        // after a change of version, is opened afresh.
        if (m_Loaded.GetValueOrDefault(model.m_Name) is { Bundle: { } known } loaded && loaded.File == file) return known;

        try
        {
            return await Workers.Run(() => BundleCache.Open(model.m_Name, file));
        }
        catch (Exception failure) when (failure is InvalidDataException || Files.IsFailure(failure))
        {
            Log.Warning($"The bundle {model.m_Name}, version {model.m_VersionCode}, is not used any more: {failure.Message}");
            Outcomes[model.m_Name] = (model.m_VersionCode, Failed);
            // If the file stayed, CachedFile would offer the same unusable one at the next try.
            BundleCache.Remove(file);
            return null;
        }
    }

    async Task<Bundle?> Fetch(AssetBundleModel model, Download request, int run, long before, Action<long, long>? onProgress)
    {
        string arriving = BundleCache.ArrivingFile(model.m_Name);
        try
        {
            // The transfer is started but not yet awaited, so that Watch can run beside it; the
            // await after Watch collects its result or its exception.
            var running = request.Run();
            await Watch(running, request, run, before, onProgress);
            if (!await running) throw new InvalidDataException(request.Failure);
            // Size and digest must both match before the file is opened; without a server list
            // this check is skipped.
            if (model.Listed is { } listed && (request.Received != listed.size || request.Digest != listed.sha256))
                throw new InvalidDataException("it is not what the server lists");

            // Opened where it arrived and before BundleCache.Take, so a file that does not open
            // never gets that far.
            var bundle = await Workers.Run(() => Bundle.OpenStrange(model.m_Name, arriving));
            // Load adds this to the byte counter, so it has to be what really came, even where no
            // size was known.
            model.m_FileSize = request.Received;
            BundleCache.Take(model, request.Digest);
            Outcomes[model.m_Name] = (model.m_VersionCode, Downloaded);
            return bundle;
        }
        catch (Exception failure) when (failure is InvalidDataException || Files.IsFailure(failure))
        {
            if (run == m_Run) Log.Warning($"The bundle {model.m_Name}, version {model.m_VersionCode}, did not come: {failure.Message}");
            Outcomes[model.m_Name] = (model.m_VersionCode, Failed);
            BundleCache.Remove(arriving);
            return null;
        }
    }

    // Once a frame, until the download has ended or nothing has come for too long.
    async Task Watch(Task running, Download request, int run, long before, Action<long, long>? onProgress)
    {
        long seen = 0;
        for (float lastNews = Clock.RealTime; !running.IsCompleted; await Later.RealSeconds(0))
        {
            // Abort does not leave the loop, which goes on until the task has completed; only then
            // does Fetch see the failure and clean up.
            if (run != m_Run) request.Abort("another run has begun");
            if (request.Received == seen)
            {
                // The clock restarts whenever bytes come, so a slow download may take long: with
                // bytes at 0 and 9 seconds and none after, it is aborted just past 19.
                if (Clock.RealTime - lastNews > m_TimeCheckOffline) request.Abort($"nothing came for {m_TimeCheckOffline} seconds");
                continue;
            }
            lastNews = Clock.RealTime;
            seen = request.Received;
            m_CurDownloadedBytes = before + seen;
            onProgress?.Invoke(seen, seen);

            // Without a known length the share stays 0, while the byte counts still move.
            float share = request.Length > 0 ? (float)seen / request.Length : 0;
            ShowProgress(share);
            m_OnProgress?.Invoke(share);
        }
    }

    void ShowProgress(float share)
    {
        if (!SHOW_UI_DOWNLOAD) return;
        m_LbProgress.Text = string.Create(LanguageUtils.Numbers, $"{share * 100:0.00}%");
        m_ImgProgress.Value = share;
    }

    /// <summary>Scenes that come while the game is played need the things that they are made of.</summary>
    bool IsLeftOut(AssetBundleModel model) => model.m_Name == ASSET_SCENE && m_IsDownloadAsync && CheckCanUpdateByAssetBundle()
        && !(IsAssetLoaded(ASSET_DEPENDENCE) && IsAssetLoaded(ASSET_IMAGES) && IsAssetLoaded(ASSET_UI));

    void Keep(AssetBundleModel model, Bundle bundle)
    {
        model.m_AssetBundle = bundle;
        m_ListAB[model.m_Name] = model;
        // The file is stored beside its bundle so that InitListAssets and OpenCached can tell
        // whether it is still the wanted one.
        m_Loaded[model.m_Name] = (model.CachedFile() ?? "", bundle);
        // An earlier state stays: when a new version failed and the old one then came from the
        // cache, the outcome still says failed, with the new version's number.
        if (Outcomes.GetValueOrDefault(model.m_Name).State is null) Outcomes[model.m_Name] = (model.m_VersionCode, Cached);
    }
}
