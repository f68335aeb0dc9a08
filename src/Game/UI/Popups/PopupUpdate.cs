using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>Asks the player to update the game. Its buttons never close it, so that a forced update can keep the player here.</summary>
public sealed class PopupUpdate : MessageBox<PopupUpdate>
{
    public static void Show(string msg, string? title, string lbMiddle, Action? onClickMiddle) =>
        getInstance().ShowWithMsg(msg, title, lbMiddle, onClickMiddle, disableHide: true);

    public static void Show2Btns(string msg, string lbLeft, Action? onClickLeft, string lbRight, Action? onClickRight) =>
        getInstance().ShowWith2Btns(
            msg, Texts.Of("Common/update"), (lbLeft, onClickLeft), (lbRight, onClickRight), ButtonPosition.None,
            disableHide: true);
}
