using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>One box for a whole errand: a question, then a spinner or a bar while the work is done, then its outcome.</summary>
public sealed class MyPopup : MessageBox<MyPopup>
{
    /// <summary>No wait lasts longer than this, whatever becomes of the work.</summary>
    const float MostSeconds = 10;

    [Child] SceneObject m_PopupMessage = null!;
    [Child] SceneObject m_PopupLoading = null!;
    [Child] Label m_LbMsgLoading = null!;
    [Child] SceneObject m_Spinner = null!;
    [Child] ProgressBar m_Progress = null!;

    /// <summary>One button, which closes the box.</summary>
    public void ShowPopupMsg(string title, string msg, Action? onClickCenter = null)
    {
        ShowWithMsg(msg, title, Texts.Of("ok"), onClickCenter, disableHide: false);
        TurnTo(m_PopupMessage);
    }

    /// <summary>Two buttons, whose actions say what the box does next.</summary>
    public void ShowPopupMsg(string title, string msg, string left, Action? onClickLeft, string right, Action? onClickRight)
    {
        ShowWith2Btns(msg, title, (left, onClickLeft), (right, onClickRight), ButtonPosition.None, disableHide: true);
        TurnTo(m_PopupMessage);
    }

    public void ShowPopupLoading(string msg, bool autoHide = false, float timeShow = 0) =>
        ShowWait(msg, m_Spinner, autoHide ? timeShow : MostSeconds);

    /// <summary>A bar that <see cref="SetProgress"/> fills.</summary>
    public void ShowPopupProgress(string msg, bool autoHide = false, float timeShow = 0) =>
        ShowWait(msg, m_Progress.Object, autoHide ? timeShow : MostSeconds);

    public void SetProgress(float percent) => m_Progress.Value = percent;

    /// <summary>A wait of a known length, which tells of its end even if the box has gone on to something else.</summary>
    public void ShowFakeProgress(string msg, float timeShow, bool autoHide, Action? onEndProgress)
    {
        ShowPopupLoading(msg, autoHide, timeShow);
        CallFuncDelay.CallFunc(timeShow, realTime: true, onEndProgress);
    }

    void ShowWait(string msg, SceneObject sign, float seconds)
    {
        Begin(msg, null, staysOpen: true);
        TurnTo(m_PopupLoading);
        m_LbMsgLoading.Text = msg;
        m_Spinner.SetActive(sign == m_Spinner);
        m_Progress.SetActive(sign != m_Spinner);
        SetProgress(0);
        Run(IHideAfter(seconds));
    }

    void TurnTo(SceneObject panel)
    {
        StopRoutines();
        m_PopupMessage.SetActive(panel == m_PopupMessage);
        m_PopupLoading.SetActive(panel == m_PopupLoading);
    }

    // In real time: a box that blocks a paused game would never close.
    IEnumerator<Wait> IHideAfter(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        RemovePopup();
    }
}
