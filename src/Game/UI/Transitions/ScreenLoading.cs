using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.UI;

/// <summary>Covers the way into a battle and back, with a tip to read meanwhile.</summary>
public sealed class ScreenLoading : SingletonPopup<ScreenLoading>
{
    const float LoadAfter = 1.75f, HideAfter = 0.5f;
    const float BarSeenUpTo = 0.95f;

    // The share of the bar that the wait before the load fills.
    const float WaitShare = 0.85f;

    [Child] SceneObject m_PanelLoadingImg = null!;
    [Child] ProgressBar m_PrgBar = null!;
    [Child] Label txtTip = null!;
    [Child] SplashLoader m_SplashLoader = null!;

    /// <summary>A battle does not begin while the picture is up.</summary>
    public static bool IS_SHOWING_LOADING_IMG => instance is { } screen && screen.IsShowing() && screen.m_PanelLoadingImg.ActiveSelf;

    /// <summary>Without <paramref name="autoHideLoading"/> the new scene calls <see cref="AnimHide"/> when it is ready.</summary>
    public void LoadScene(string sceneName, bool autoHideLoading = true)
    {
        AnimShow(showLoadingImage: true);
        AdMediationMgr.InitAds();
        StopRoutines();
        Run(ILoad(sceneName, autoHideLoading));
    }

    public void AnimShow(bool showLoadingImage = true)
    {
        if (!IsShowing()) txtTip.Term = LoadingTips.Any();
        Show();
        m_PanelLoadingImg.SetActive(showLoadingImage);
        m_SplashLoader.UpdateUI();
        UpdateProgress(0);
    }

    public void AnimHide() => Hide();

    public void UpdateProgress(float progress)
    {
        m_PrgBar.Value = progress;
        m_PrgBar.Caption?.Text = $"{(int)(progress * 100)}%";
        m_PrgBar.SetActive(progress <= BarSeenUpTo);
    }

    IEnumerator<Wait> ILoad(string sceneName, bool autoHide)
    {
        for (float waited = 0; waited < LoadAfter; waited += Clock.RealDelta)
        {
            UpdateProgress(WaitShare * waited / LoadAfter);
            yield return Wait.NextFrame;
        }
        bool finished = false;
        SceneConfig.getInstance().LoadSceneAsync(
            sceneName, share => UpdateProgress(float.Lerp(WaitShare, 1, share)), () => finished = true);
        yield return Wait.Until(() => finished);

        // A scene that did not come cannot take the cover off.
        if (!autoHide && Scenes.Current == sceneName) yield break;
        yield return Wait.RealSeconds(HideAfter);
        Hide();
    }
}
