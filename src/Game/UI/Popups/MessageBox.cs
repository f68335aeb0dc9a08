namespace Gildrun.UI;

/// <summary>A title, a text, and either one button or two. A new message takes the place of the one that is showing.</summary>
public abstract class MessageBox<T> : SingletonPopup<T> where T : MessageBox<T>
{
    [Child] SceneObject m_Ribbon = null!;
    [Child] Label m_LbTitle = null!;
    [Child] Label m_LbMsg = null!;
    [Child] Button m_BtnLeft = null!;
    [Child] Button m_BtnMiddle = null!;
    [Child] Button m_BtnRight = null!;

    (string Left, string Right)? m_OwnLooks;
    int m_MessageNumber;
    bool m_StaysOpen;

    public string Title => m_Ribbon.ActiveSelf ? m_LbTitle.Text : "";

    public string Message => m_LbMsg.Text;

    /// <summary>Closes the box, if it is open.</summary>
    public static void HidePopup() => Dismiss();

    public void OnClickLeft() => m_BtnLeft.Press();

    public void OnClickMiddle() => m_BtnMiddle.Press();

    public void OnClickRight() => m_BtnRight.Press();

    protected void ShowWithMsg(string msg, string? title, string label, Action? click, bool disableHide)
    {
        Begin(msg, title?.ToUpperInvariant(), disableHide);
        Offer(m_BtnMiddle, label, click, back: !disableHide);
    }

    protected void ShowWith2Btns(
        string msg, string? title, (string Label, Action? Click) left, (string Label, Action? Click) right, ButtonPosition back,
        bool disableHide, ButtonPosition leaves = ButtonPosition.None, bool matters = false)
    {
        Begin(msg, title, disableHide);

        // The back key gives nothing up. Where the other answer is not its own either, the question waits.
        if (back == leaves) back = ButtonPosition.None;
        m_OwnLooks ??= (m_BtnLeft.Look, m_BtnRight.Look);
        m_BtnLeft.Look = leaves == ButtonPosition.Left ? "leave" : m_OwnLooks.Value.Left;
        m_BtnRight.Look = leaves == ButtonPosition.Right ? "leave" : m_OwnLooks.Value.Right;
        Offer(m_BtnLeft, left.Label, left.Click, back == ButtonPosition.Left);
        Offer(m_BtnRight, right.Label, right.Click, back == ButtonPosition.Right);
        m_BtnRight.Matters = matters;

        // Enter says yes, but never to a loss: there it keeps what would go.
        m_BtnRight.Main = m_BtnRight.Look == "go" && (back != ButtonPosition.Right || leaves == ButtonPosition.Left);
    }

    private protected void Begin(string msg, string? title, bool staysOpen)
    {
        Show();
        m_MessageNumber++;
        m_StaysOpen = staysOpen;
        m_LbMsg.Text = msg;
        m_LbTitle.Text = title ?? "";
        m_Ribbon.SetActive(!string.IsNullOrEmpty(title));
        m_BtnLeft.Hide();
        m_BtnMiddle.Hide();
        m_BtnRight.Hide();
    }

    void Offer(Button button, string label, Action? click, bool back)
    {
        button.Show();
        button.Caption?.Text = label;
        button.Back = back;
        button.Click = () => Choose(click);
    }

    void Choose(Action? click)
    {
        if (!IsShowing()) return;
        int answered = m_MessageNumber;
        Log.Guard("Answering a message", click);

        // The answer may have put up the next message, which has not been read yet.
        if (answered == m_MessageNumber && !m_StaysOpen) RemovePopup();
    }
}

/// <summary>A button of a message box.</summary>
public enum ButtonPosition { None, Left, Right, Middle }
