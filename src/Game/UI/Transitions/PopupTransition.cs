using System.Numerics;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.UI;

/// <summary>A curtain that closes, covers a change of scene and opens again: the short way, beside the loading screen.</summary>
public sealed class PopupTransition : SingletonPopup<PopupTransition>
{
    const float DrawSeconds = 0.35f;

    [Child] Image[] m_Halves = [];
    [Child] SceneObject m_Emblem = null!;

    float m_Drawn;

    /// <summary>From when the curtain has closed until it has opened again.</summary>
    public static bool IS_FADING => IsOpen && instance?.HasClosed == true;

    bool HasClosed { get; set; }

    /// <summary>Without <paramref name="autoFadeOutWhenDone"/> the new scene calls <see cref="FadeOut"/> when it is ready.</summary>
    public void LoadScene(string sceneName, bool autoFadeOutWhenDone = true, Action? fadeOutCallback = null)
    {
        AdMediationMgr.InitAds();
        FadeIn(() => StartLoad(sceneName, autoFadeOutWhenDone, fadeOutCallback));
    }

    public void FadeIn(Action? callback = null)
    {
        if (!IsShowing()) ShowDrawn(0);
        Show();
        DrawTo(1).Then(() =>
        {
            HasClosed = true;
            callback?.Invoke();
        });
    }

    public void FadeOut(Action? callback = null) => DrawTo(0).Then(() =>
    {
        HasClosed = false;
        Hide();
        callback?.Invoke();
    });

    void StartLoad(string sceneName, bool autoFadeOutWhenDone, Action? fadeOutCallback) =>
        SceneConfig.getInstance().LoadSceneAsync(sceneName, null, () =>
        {
            // A scene that did not come cannot open the curtain.
            if (autoFadeOutWhenDone || Scenes.Current != sceneName) FadeOut(fadeOutCallback);
        });

    Tween DrawTo(float share)
    {
        Tween.KillAll(this);
        return Tween.Value(m_Drawn, share, DrawSeconds, ShowDrawn).Eased(Ease.InOutQuad).Named(this).InRealTime();
    }

    void ShowDrawn(float share)
    {
        m_Drawn = share;
        foreach (var half in m_Halves) half.Fill = share;
        // It grows only where the halves are about to meet.
        m_Emblem.LocalScale = new Vector2(Maths.Clamp01(2 * share - 1));
    }
}
