using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.UI;

/// <summary>
/// Shows a tutorial step: all is dark but the one control to press, which takes the press itself. While that control is missing or
/// covered the mask stands aside, so nobody is ever shut in behind it.
/// </summary>
public sealed class PopupTutorialMask : SingletonPopup<PopupTutorialMask>
{
    const float SettleSeconds = 0.1f, PatienceSeconds = 1, LookEvery = 0.2f, FadeSeconds = 0.2f;

    [Child] Group m_Content = null!;
    [Child] Veil mask = null!;
    [Child] TutorialGuide m_Guide = null!;
    [Child] Rect btnSkip = null!;

    DBTutorialAction? m_Action;
    Routine? m_Step;
    bool m_IsAnswered;

    public static bool m_IsTutShowing => IsOpen;

    /// <summary>The control that the player is asked to press.</summary>
    public Pressable? Target => m_Content.IsLive && mask.Holes is [{ IsLive: true } hole] ? TutorialTargets.ButtonOf(hole.Object) : null;

    bool IsSpeaking => m_Action?.action == TutorialMgr.Speak;

    /// <summary>Shows the step when what the last one opened has taken its place.</summary>
    public void ShowDelay(DBTutorialAction action, bool isNewScene)
    {
        if (!IsShowing()) StandAside();
        Show();
        m_Step?.Stop();
        m_Step = Run(IShow(action, isNewScene));
    }

    /// <summary>Leaves the screen to the player until the next step.</summary>
    public void StandAside()
    {
        m_Step?.Stop();
        SetVisible(false);
    }

    /// <summary>A tap on the dark. It is no button, and sounds like one all the same.</summary>
    public void ClickNextSpeak()
    {
        SoundConfig.getInstance().PlaySoundClick();
        if (IsSpeaking) m_IsAnswered = true;
        else m_Guide.Insist();
    }

    public void ClickContinue()
    {
        if (IsSpeaking) m_IsAnswered = true;
        else Target?.Press();
    }

    public void Skip() => TutorialMgr.Skip();

    protected override void OnEnable() => Pressable.Used += NotePress;

    protected override void OnDisable() => Pressable.Used -= NotePress;

    void NotePress(Pressable pressed)
    {
        if (m_Content.IsLive && mask.Holes is [{ IsLive: true } hole] && pressed.Object.IsWithin(hole.Object)) m_IsAnswered = true;
    }

    IEnumerator<Wait> IShow(DBTutorialAction action, bool isNewScene)
    {
        m_Action = action;
        mask.Holes.Clear();
        m_Guide.Hide();
        btnSkip.Object.SetActive(action.data?.force < 1);
        yield return Wait.RealSeconds(SettleSeconds);

        m_IsAnswered = false;
        if (TutorialTargets.NameFor(action) is not { } targetName)
        {
            TutorialMgr.Skip();
            yield break;
        }
        if (IsSpeaking) Present(action, null);

        float giveUpAt = Clock.RealTime + PatienceSeconds, lookAt = 0;
        while (!m_IsAnswered)
        {
            if (!IsSpeaking && Clock.RealTime >= lookAt)
            {
                lookAt = Clock.RealTime + LookEvery;
                if (Follow(action, targetName)) giveUpAt = Clock.RealTime + PatienceSeconds;
                if (Clock.RealTime > giveUpAt) TutorialMgr.TargetNull(isNewScene);
            }
            yield return Wait.NextFrame;
            if (m_IsAnswered || !Focus.IsConfirmed || Canvas.TopDialog != Canvas) continue;

            if (IsSpeaking) ClickNextSpeak();
            else Target?.Press();
        }
        TutorialMgr.NextAction();
    }

    /// <summary>Points at the target while it can be pressed. False when there is no reason to expect it either.</summary>
    bool Follow(DBTutorialAction action, string targetName)
    {
        if (Target is { } shown && Canvas.Reaches(shown.Rect)) return true;

        SetVisible(false);
        bool isUnderWay = ScreenLoading.IS_SHOWING_LOADING_IMG || SceneHome.IsHeld;
        if (TutorialTargets.Find(targetName) is not { } target || TutorialTargets.ButtonOf(target.Object) is not { } button) return isUnderWay;

        button.Object.GetInParent<ScrollView>()?.Reveal(button.Rect);
        if (!Canvas.Reaches(button.Rect)) return isUnderWay || IsBehindDialog(button);

        Present(action, target);
        return true;
    }

    static bool IsBehindDialog(Pressable button) => Canvas.TopDialog is { } dialog && !button.Object.IsWithin(dialog.Object);

    void Present(DBTutorialAction action, Rect? target)
    {
        mask.Holes = target is null ? [] : [target];
        SetVisible(true);
        if (target is not null && btnSkip.CanvasArea.Overlaps(target.CanvasArea)) btnSkip.Position *= new Vector2(-1, 1);
        m_Guide.Show(action, target);
    }

    void SetVisible(bool isVisible)
    {
        Canvas.Role = isVisible ? CanvasRole.Dialog : CanvasRole.Overlay;
        if (isVisible && !m_Content.IsLive)
        {
            m_Content.Opacity = 0;
            m_Content.FadeTo(1, FadeSeconds).InRealTime();
        }
        m_Content.Object.SetActive(isVisible);
    }
}
