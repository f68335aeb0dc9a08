using System.Numerics;
using Gildrun.Core;
using static Gildrun.Core.LanguageUtils;

namespace Gildrun.UI;

/// <summary>A line that pops up over everything and fades away. A new one takes the place of the last, and gets its full time.</summary>
public sealed class Toast : SingletonPopup<Toast>
{
    const float UsualSeconds = 2, ErrorSeconds = 2.5f, ShortSeconds = 1;
    const float FirstScale = 2.5f, PopSeconds = 0.2f, FadeSeconds = 0.1f;

    static readonly Vector2 s_UsualPlace = new(0, 180);

    [Child] Group mainTextHolder = null!;
    [Child] Label txt = null!;

    Canvas? m_Dialog;

    public string Text => txt.Text;

    public static void Show(string text, float seconds = UsualSeconds) => getInstance().showToast(text, seconds);

    public static void ShowComingSoon() => Show(Texts.Of("Common/coming_soon").ToUpperInvariant(), ShortSeconds);

    public static void ShowNoInternet(string nameCode = "require_internet") => ShowError(nameCode);

    public static void ShowNoAdAvailable(string nameCode = "ad_not_ready") => ShowError(nameCode);

    public void showToast(string text, float seconds = UsualSeconds)
    {
        Show();
        txt.Text = text;

        var holder = mainTextHolder.Object;
        Tween.KillAll(holder);
        m_Dialog = Canvas.TopDialog;
        holder.LocalPosition = PlaceIn(m_Dialog?.Object ?? Scenes.Root) ?? s_UsualPlace;
        holder.LocalScale = new Vector2(FirstScale);
        mainTextHolder.Opacity = 0;
        Tween.Sequence(holder)
            .Append(mainTextHolder.FadeTo(1, FadeSeconds))
            .Pause(seconds)
            .Append(mainTextHolder.FadeTo(0, FadeSeconds))
            .Insert(0, holder.ScaleTo(1, PopSeconds))
            .InRealTime()
            .Then(RemovePopup);
    }

    public void forceHideToast() => RemovePopup();

    // What it says may open a dialog, which it is not to hide.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (ReferenceEquals(m_Dialog, Canvas.TopDialog)) return;

        m_Dialog = Canvas.TopDialog;
        if (PlaceIn(m_Dialog?.Object) is { } place) mainTextHolder.Object.LocalPosition = place;
    }

    /// <summary>The top dialog, or else the scene, can name the place where it covers the least.</summary>
    static Vector2? PlaceIn(SceneObject? screen) => screen?.FindBelow("ToastPlace")?.Get<Rect>()?.CanvasCenter;

    static void ShowError(string nameCode) => Show(GetLocalizeShort(nameCode, LanguageCategory.ErrorCode), ErrorSeconds);
}
