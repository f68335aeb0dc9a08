using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>A step without words: a glowing frame around the one control to press, and a toast for a tap anywhere else.</summary>
public sealed class PopupTutorialMask2 : TutorialOverlay<PopupTutorialMask2>
{
    const float SettleSeconds = 0.2f, ToastSeconds = 1;

    public Color background_normal_color;

    /// <summary>Lighter, once the step can be skipped.</summary>
    public Color background_skip_color;

    [Child] Veil backGroundImage = null!;
    [Child] Rect m_AnimHighlight = null!;
    [Child] SceneObject m_Frame = null!;

    Rect? m_Target;
    string m_ClickOutSideMsg = "";

    /// <summary>Blocks at once, and looks for the target when what the last step opened has taken its place.</summary>
    public void ShowDelay(string targetName, bool canSkip, bool isNewScene = false, string msg = "")
    {
        BeginStep(canSkip);
        PointAt(null);
        DoAfter(SettleSeconds, () => Show(targetName, canSkip, isNewScene, msg));
    }

    public void Show(string targetName, bool canSkip, bool isNewScene = false, string msg = "")
    {
        if (TutorialTargets.Find(targetName) is not { } target)
        {
            RemovePopup();
            TutorialMgr.TargetNull(isNewScene);
            return;
        }
        backGroundImage.Color = background_normal_color;
        m_ClickOutSideMsg = msg;
        BeginStep(canSkip);
        PointAt(target);
        m_Frame.Slam();
    }

    public void OnClickOutSide() =>
        Toast.Show(m_ClickOutSideMsg != "" ? m_ClickOutSideMsg : Texts.Of("follow_tut"), ToastSeconds);

    public override void ShowSkipButton()
    {
        base.ShowSkipButton();
        backGroundImage.Color = background_skip_color;
    }

    protected override void OnEnable() => Pressable.Used += NotePress;

    protected override void OnDisable() => Pressable.Used -= NotePress;

    protected override void OnLateFrame()
    {
        if (m_Target is { IsLive: true }) MyUtils.FitTo(m_AnimHighlight, m_Target);
        else if (m_Target is not null) Skip();
    }

    void PointAt(Rect? target)
    {
        m_Target = target;
        backGroundImage.Holes = target is null ? [] : [target];
        m_AnimHighlight.SetActive(target is not null);
    }

    // The control has its press first; the step ends in the next frame.
    void NotePress(Pressable pressed)
    {
        if (m_Target is null || !pressed.Object.IsWithin(m_Target.Object)) return;

        PointAt(null);
        Later.CallInRealTime(0, Next, Object);
    }
}
