using Gildrun.Core;

namespace Gildrun.Config;

// The runs over the download list. The check scene fills the slots of their listeners.
public sealed partial class AssetBundleManager
{
    const string Cached = "cached", Downloaded = "downloaded", Failed = "failed";

    int m_CurIndex = -1;
    int m_Run;
    float m_TimeStartDownload;
    bool m_IsDownloadAsync;

    /// <summary>Whether a background run fetches all bundles at once.</summary>
    public bool DOWNLOAD_MULTI_TASK { get; set; }

    public long m_CurDownloadedBytes { get; private set; }
    public long m_TotalDownloadBytes { get; private set; }

    /// <summary>Seconds that the last run, or the size check before it, took.</summary>
    public float m_TotalTimeDownload { get; private set; }

    public Action? m_OnDownloadStart { get; set; }
    public Action? m_OnDownloadComplete { get; set; }
    public Action? m_OnPrepareSuccess { get; set; }
    public Action<Download?>? m_OnDownloadFail { get; set; }
    public Action<Download?>? m_OnPrepareFail { get; set; }
    public Action<float>? m_OnProgress { get; set; }

    /// <summary>The run that a player waits for: sizes first, and then his scene calls <see cref="StartDownloadAssets"/>.</summary>
    public void DownloadCommonAssets() => Prepare(isAdditional: false).Forget();

    /// <summary>The same with an empty list, to which bundles can be added.</summary>
    public void DownloadAdditionalAssets() => Prepare(isAdditional: true).Forget();

    /// <summary>The quiet run, in which a bundle that fails is passed over.</summary>
    public void StartDownloadAsync()
    {
        BeginRun(isAsync: true);
        InitListAssets(isAdditionalAsset: false);
        if (!DOWNLOAD_MULTI_TASK)
        {
            StartDownloadAssets(0);
            return;
        }
        int left = m_ListABDownload.Count;
        if (left == 0) OnDownloadAssetsSuccessfully();
        foreach (var model in m_ListABDownload.ToArray())
        {
            LoadAssetBundle(model, (bundle, _) =>
            {
                if (bundle is not null) Take(model, bundle);
                if (--left == 0) OnDownloadAssetsSuccessfully();
            });
        }
    }

    public void StartDownloadAssets(float delayTime)
    {
        m_CurIndex = -1;
        m_CurDownloadedBytes = 0;
        m_OnDownloadStart?.Invoke();
        int run = m_Run;
        if (delayTime <= 0) DownloadNextAsset();
        else Later.Call(delayTime, () =>
        {
            if (run == m_Run) DownloadNextAsset();
        });
    }

    /// <summary>Fetches one bundle of the last list.</summary>
    public void StartDownloadSingleBundle(string bundleName, Action<Download?>? onFail, Action? onSuccess)
    {
        BeginRun(isAsync: false);
        m_ListABDownload.Clear();
        if (!m_ListAB.TryGetValue(bundleName, out var model))
        {
            onFail?.Invoke(null);
            return;
        }
        m_ListABDownload.Add(model);
        m_OnDownloadFail = onFail;
        m_OnDownloadComplete = onSuccess;
        StartDownloadAssets(0);
    }

    /// <summary>Learns the sizes of the whole list, one after the other; a failure ends it.</summary>
    public void PrepareDownloadAssets(Action<bool> onPrepareComplete)
    {
        ResetCounters();
        PrepareNextAsset(0, onPrepareComplete);
    }

    /// <summary>Learns all sizes at once, and answers once.</summary>
    public void PrepareDownloadAssetsMultiThread(Action<bool> onPrepareComplete)
    {
        ResetCounters();
        int left = m_ListABDownload.Count;
        bool isOver = left == 0;
        if (isOver) CompletePreparing(true, onPrepareComplete);
        foreach (var model in m_ListABDownload.ToArray())
        {
            LearnSize(model, ok =>
            {
                left--;
                if (isOver || ok && left > 0) return;

                isOver = true;
                CompletePreparing(ok, onPrepareComplete);
            });
        }
    }

    /// <summary>Asks the assets server how long a file is.</summary>
    public static void GetFileSize(string url, Action<bool, long> result) => AskFileSize(url, result).Forget();

    static async Task AskFileSize(string url, Action<bool, long> result)
    {
        var response = await Http.Send(new HttpRequest(url) { HeadOnly = true, TimeOut = m_TimeCheckOffline });
        if (response is { Status: >= 200 and < 300 })
        {
            result(true, response.Length);
            return;
        }
        SimpleLog.Log($"Error While Getting Length: {response?.Status ?? 0}- URL: {url}");
        result(false, 0);
    }

    async Task Prepare(bool isAdditional)
    {
        int run = BeginRun(isAsync: false);

        // A try after the first also asks again what the server offers.
        if (m_Asking.IsCompleted && m_Offered is null) m_Asking = AskForOffer();
        await m_Asking;
        if (run != m_Run) return;

        InitListAssets(isAdditional);
        PrepareDownloadAssetsMultiThread(ok =>
        {
            if (run != m_Run) return;
            if (ok) m_OnPrepareSuccess?.Invoke();
            else OnPrepareFail();
        });
    }

    // Whatever an earlier run still waits for is no longer its business.
    int BeginRun(bool isAsync)
    {
        m_IsDownloadAsync = isAsync;
        m_TimeStartDownload = Clock.RealTime;
        return ++m_Run;
    }

    void ResetCounters()
    {
        m_CurIndex = -1;
        m_CurDownloadedBytes = m_TotalDownloadBytes = 0;
        m_TimeStartDownload = Clock.RealTime;
    }

    void PrepareNextAsset(int index, Action<bool> onPrepareComplete)
    {
        if (index >= m_ListABDownload.Count) CompletePreparing(true, onPrepareComplete);
        else LearnSize(m_ListABDownload[index], ok =>
        {
            if (ok) PrepareNextAsset(index + 1, onPrepareComplete);
            else CompletePreparing(false, onPrepareComplete);
        });
    }

    // The server's list tells it without another question.
    void LearnSize(AssetBundleModel model, Action<bool> learnt)
    {
        if (model.Listed is { } listed) Note(true, listed.size);
        else GetFileSize(model.m_URL, Note);

        void Note(bool ok, long size)
        {
            model.m_FileSize = size;
            if (ok && !model.IsCached()) m_TotalDownloadBytes += size;
            learnt(ok);
        }
    }

    void CompletePreparing(bool ok, Action<bool> onPrepareComplete)
    {
        SimpleLog.Log($"Total Size: {m_TotalDownloadBytes} bytes.");
        onPrepareComplete(ok);
    }

    void OnPrepareFail()
    {
        m_TotalTimeDownload = Clock.RealTime - m_TimeStartDownload;
        var listener = m_OnPrepareFail;
        m_OnPrepareFail = null;
        listener?.Invoke(null);
    }

    void DownloadNextAsset()
    {
        if (++m_CurIndex >= m_ListABDownload.Count)
        {
            OnDownloadAssetsSuccessfully();
            return;
        }
        var model = m_ListABDownload[m_CurIndex];
        LoadAssetBundle(model, (bundle, request) =>
        {
            if (bundle is null)
            {
                RetryLoadOldVersion(model, request);
                return;
            }
            Take(model, bundle);
            DownloadNextAsset();
        });
    }

    void RetryLoadOldVersion(AssetBundleModel model, Download? request)
    {
        int last = model.GetLastAvailableVersionCode();
        if (IS_FORCE_UPDATE || last < 0)
        {
            DoActionDownloadFail(request);
            return;
        }
        model.ChangeVersion(last, OfferOf(model.m_Name, last));
        SimpleLog.Log($"Retry load old version: {model.m_Name} {last}");
        LoadAssetBundle(model, (bundle, again) =>
        {
            if (bundle is null)
            {
                DoActionDownloadFail(again ?? request);
                return;
            }
            Take(model, bundle);
            DownloadNextAsset();
        });
    }

    void DoActionDownloadFail(Download? request)
    {
        if (m_IsDownloadAsync) DownloadNextAsset();
        else OnDownloadAssetFail(request);
    }

    void OnDownloadAssetFail(Download? request)
    {
        m_TotalTimeDownload = Clock.RealTime - m_TimeStartDownload;
        var listener = m_OnDownloadFail;
        m_OnDownloadFail = null;
        listener?.Invoke(request);
    }

    void OnDownloadAssetsSuccessfully()
    {
        m_TotalTimeDownload = Clock.RealTime - m_TimeStartDownload;
        IS_DOWNLOADED = true;
        m_OnDownloadComplete?.Invoke();
    }

    // Only now can the versions before it go: until here they stood in for it.
    void Take(AssetBundleModel model, Bundle bundle)
    {
        Keep(model, bundle);
        model.SaveLastAvailableVersionCode();
        BundleCache.KeepOnly(model.m_Name, m_Loaded[model.m_Name].File);
    }
}
