/*
 * Runs a bundle download through AssetBundleManager, shows its progress, and then calls
 * ActionNext. DownloadAsset stores the request in static properties, because the scene object that
 * will read them does not exist until the load. On start the scene hands its handlers to the
 * manager and asks it to prepare; OnPrepareSuccess starts the transfer, and OnDownloadSuccess
 * leads on. Failures come back through RetryDownload, whose count decides between a silent retry,
 * a question to the player and a return to the splash.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Startup;

/// <summary>What a player sees while the bundles are fetched that the game must have before it goes on.</summary>
public sealed class SceneCheckAssets : MyScene
{
    const float ToRetry = 1, ToSplash = 1.2f, ToNext = 0.5f;
    /// <summary>
    /// With no cache, the first two failed preparations (count 0 and 1) are retried without asking,
    /// and the third (count 2) asks the player. Pressing retry then makes the count 3, which sends
    /// a common download back to the splash; an additional one may go on trying without limit.
    /// </summary>
    const int MostRetries = 3, QuietRetries = 1;

    [Child] Label txtTip = null!;
    [Child] ProgressBar m_PrgBar = null!;

    float m_TotalDownloadSize;
    int m_CountRetry;

    /// <summary>Where it leads.</summary>
    public static Action? ActionNext { get; set; }

    public static bool IS_ADDITIONAL_ASSETS { get; set; }

    /// <summary>Whether the game must have its bundles first, and has not looked after them yet.</summary>
    public static bool IsDue => AssetBundleManager.CheckNeedDownloadAssets() && !Manager.IS_DOWNLOADED;

    static AssetBundleManager Manager => AssetBundleManager.getInstance();

    /// <summary>
    /// Both values must be set before the load, since OnStart reads the flag to choose the
    /// download.
    /// </summary>
    public static void DownloadAsset(bool isAdditionalAssets, Action actionNext)
    {
        IS_ADDITIONAL_ASSETS = isAdditionalAssets;
        ActionNext = actionNext;
        SceneConfig.LoadScene(SceneConfig.SCENE_CHECK_ASSETS);
    }

    public void CheckToDownloadAssets()
    {
        txtTip.Text = Texts.Of("check_resource");
        m_PrgBar.SetActive(false);
        DoDownloadAsset();
    }

    public void DoDownloadAsset()
    {
        // TrackDownloadFail reports the bar's value as the downloaded percentage, so a new attempt
        // must not inherit the share of the last one.
        m_PrgBar.Value = 0;
        // The handlers are set before the download is asked for, so that no answer can come
        // without one to take it.
        Manager.m_OnPrepareFail = OnPrepareFail;
        Manager.m_OnPrepareSuccess = OnPrepareSuccess;
        Manager.m_OnDownloadFail = OnDownloadFail;
        Manager.m_OnDownloadStart = OnDownloadStart;
        Manager.m_OnDownloadComplete = OnDownloadSuccess;
        Manager.m_OnProgress = OnDownloadProgress;
        if (IS_ADDITIONAL_ASSETS) Manager.DownloadAdditionalAssets();
        else Manager.DownloadCommonAssets();
    }

    public void RetryDownload()
    {
        m_CountRetry++;
        // The count is raised first, so the first retry is logged as 1.
        QLGameLog.LogEvent(QLGameLogCode.retry_check_bundle,
            ("time_download", Manager.m_TotalTimeDownload), ("retry_count", m_CountRetry));
        m_PrgBar.SetActive(false);
        if (m_CountRetry < MostRetries || Manager.m_IsDownloadAdditional) Later.Call(ToRetry, CheckToDownloadAssets, Object);
        else Later.Call(ToSplash, GoToSplash, Object);
    }

    protected override void OnStart()
    {
        base.OnStart();
        CheckToDownloadAssets();
        QLGameLog.LogEvent(QLGameLogCode.start_check_bundle);
    }

    protected override void OnDestroy()
    {
        // The handlers belong to this scene object, so they are taken back when it goes; otherwise
        // the manager would still call into a destroyed scene. HasInstance is asked first because
        // Manager goes through getInstance.
        if (!AssetBundleManager.HasInstance) return;
        Manager.m_OnPrepareFail = null;
        Manager.m_OnPrepareSuccess = null;
        Manager.m_OnDownloadFail = null;
        Manager.m_OnDownloadStart = null;
        Manager.m_OnDownloadComplete = null;
        Manager.m_OnProgress = null;
    }

    /// <summary>
    /// Dividing by a float keeps the fraction: 1,572,864 bytes give 1.5.
    /// </summary>
    static float Megabytes(long bytes) => bytes / 1024f / 1024f;

    static void GoToSplash() => SceneConfig.LoadScene(SceneConfig.SCENE_SPLASH, showLoading: true);

    static void GoToHome() => SceneConfig.LoadScene(SceneConfig.SCENE_HOME, showLoading: true);

    static void DoActionNext() => ActionNext?.Invoke();

    static string MessageFor(bool isOffline) => Texts.Of(isOffline ? "ask_internet" : "download_resource_fail");

    static string Capitals(string key) => Texts.Of(key).ToUpperInvariant();

    static void TrackDownloadSuccess() => QLGameLog.LogEvent(
        Manager.m_IsDownloadAdditional ? QLGameLogCode.finish_check_bundle_2 : QLGameLogCode.finish_check_bundle,
        ("time_download", Manager.m_TotalTimeDownload));

    void OnPrepareSuccess()
    {
        m_TotalDownloadSize = Megabytes(Manager.m_TotalDownloadBytes);
        Manager.StartDownloadAssets(0);
    }

    void OnPrepareFail(Download? request)
    {
        // With a cache, a failed preparation is neither logged nor counted as a retry; the
        // download step starts all the same.
        if (Manager.m_HasCache)
        {
            Manager.StartDownloadAssets(0);
            return;
        }
        // Fetching the message also logs the failure, so this must run once for each failure,
        // before the branch.
        string message = MessageFor(TrackDownloadFail(request));
        if (m_CountRetry > QuietRetries) LastRetry(message);
        else Later.Call(ToRetry, RetryDownload, Object);
    }

    void OnDownloadStart()
    {
        // Read again here because a start from OnPrepareFail has not passed through
        // OnPrepareSuccess.
        m_TotalDownloadSize = Megabytes(Manager.m_TotalDownloadBytes);
        SimpleLog.Log($"Start download bundle:{m_TotalDownloadSize} MB");
    }

    /// <summary>
    /// The share is worked out from the manager's byte counts, not from the argument: 5 of 20 MB
    /// set the bar to 0.25 and show "5.00/20.00(MB) (25.00 %)". Without a known total the method
    /// returns early, which avoids a division by zero and leaves the bar hidden.
    /// </summary>
    void OnDownloadProgress(float fraction)
    {
        if (m_TotalDownloadSize <= 0)
        {
            m_PrgBar.Value = 0;
            return;
        }
        float current = Megabytes(Manager.m_CurDownloadedBytes), share = current / m_TotalDownloadSize;
        m_PrgBar.SetActive(true);
        m_PrgBar.Value = share;
        txtTip.Text = string.Create(
            LanguageUtils.Numbers,
            $"{Texts.Of("download_resource")}: {current:0.00}/{m_TotalDownloadSize:0.00}(MB) ({share * 100:0.00} %)");
    }

    void OnDownloadSuccess()
    {
        if (!Manager.m_HasCache) TrackDownloadSuccess();
        SoundConfig.getInstance().CheckReloadSounds();
        Later.Call(ToNext, DoActionNext, Object);
    }

    void OnDownloadFail(Download? request) => PopupMessage.Show(
        MessageFor(TrackDownloadFail(request)), Texts.Of("check_resource"), Capitals("retry"), RetryDownload);

    /// <summary>
    /// A common download can only be retried, as the game needs it. An additional one is given up
    /// without a question outside the story mode, and the next action runs anyway; in the story
    /// mode the player chooses between going home and another try.
    /// </summary>
    void LastRetry(string message)
    {
        if (!Manager.m_IsDownloadAdditional)
            PopupMessage.Show(message, Texts.Of("notice_download_fail"), Capitals("retry"), RetryDownload);
        else if (GameDataManager.getInstance().m_GameMode != GameMode.StoryMode) DoActionNext();
        else
        {
            PopupMessage.Show2Btns(message, Texts.Of("notice_download_fail"),
                Capitals("later"), GoToHome, Capitals("retry"), RetryDownload);
        }
    }

    /// <summary>Answers whether there was no network.</summary>
    bool TrackDownloadFail(Download? request)
    {
        // A missing request counts as a failure other than the network's, and its address is
        // logged as empty text.
        bool isOffline = request is { IsNetworkError: true };
        QLGameLog.LogEvent(Manager.m_IsDownloadAdditional ? QLGameLogCode.error_check_bundle_2 : QLGameLogCode.error_check_bundle,
            ("time_download", Manager.m_TotalTimeDownload), ("downloaded_percent", m_PrgBar.Value * 100),
            ("total_size", m_TotalDownloadSize), ("is_offline", isOffline ? 1 : 0), ("url", request?.Url ?? ""));
        return isOffline;
    }

    /// <summary>
    /// Static values outlive the scene, so they are cleared here rather than in OnDestroy.
    /// </summary>
    [OnReset]
    static void Reset()
    {
        ActionNext = null;
        IS_ADDITIONAL_ASSETS = false;
    }
}
