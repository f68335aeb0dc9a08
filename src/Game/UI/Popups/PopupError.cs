/*
 * Fills the one error box with one or two buttons, then sets its cross anew each time, as a box
 * still alive is used again.
 */
namespace Gildrun.UI;

/// <summary>The message box with a red cross, which a caller can take away.</summary>
public sealed class PopupError : MessageBox<PopupError>
{
    [Child] SceneObject btnX = null!;

    public static void Show(string msg, string? title, string label, Action? click = null, bool disableXClose = false)
    {
        var box = getInstance();
        box.ShowWithMsg(msg, title, label, click, disableHide: false);
        box.btnX.SetActive(!disableXClose);
    }

    public static void Show2Btns(
        string msg, string? title, string lbLeft, Action? onClickLeft, string lbRight, Action? onClickRight, bool disableXClose = false)
    {
        var box = getInstance();
        box.ShowWith2Btns(msg, title, (lbLeft, onClickLeft), (lbRight, onClickRight), ButtonPosition.None, disableHide: false);
        box.btnX.SetActive(!disableXClose);
    }

    public void ClosePopup()
    {
        // The cross is the only record of disableXClose: a box shown without it ignores this call
        // and stays.
        if (btnX.ActiveSelf) RemovePopup();
    }
}
