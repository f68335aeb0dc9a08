using Gildrun.Core;
using static Gildrun.Core.LanguageUtils;

namespace Gildrun.UI;

/// <summary>The message box, for errors, notices and questions.</summary>
public sealed class PopupMessage : MessageBox<PopupMessage>
{
    /// <summary>One button, "OK" unless it is named. With <paramref name="disableHide"/> the box stays, and ignores the back key.</summary>
    public static void Show(
        string msg, string? title = null, string? lbMiddle = null, Action? onClickMiddle = null, bool disableHide = false) =>
        getInstance().ShowWithMsg(msg, title, lbMiddle ?? Texts.Of("ok"), onClickMiddle, disableHide);

    /// <summary>A question. The button that <paramref name="leaves"/> or gives something up is red.</summary>
    /// <param name="matters">Whether the right button is not to be pressed by the way.</param>
    public static void Show2Btns(
        string msg, string? title, string lbLeft, Action? onClickLeft, string lbRight, Action? onClickRight,
        ButtonPosition backPressPosition = ButtonPosition.Left, bool disableHide = false, ButtonPosition leaves = ButtonPosition.None,
        bool matters = false) =>
        getInstance().ShowWith2Btns(msg, title, (lbLeft, onClickLeft), (lbRight, onClickRight), backPressPosition, disableHide, leaves, matters);

    public static void Show2Btns(
        string msg, string lbLeft, Action? onClickLeft, string lbRight, Action? onClickRight,
        ButtonPosition backPressPosition = ButtonPosition.Left, bool disableHide = false) =>
        Show2Btns(msg, null, lbLeft, onClickLeft, lbRight, onClickRight, backPressPosition, disableHide);

    public static void ShowNoInternet() => Show(GetNoInternetMsg(), GetNoInternetTitle());

    /// <summary>Stays open until one of the two actions closes it.</summary>
    public static void ShowNoInternetWithRetry(Action? retryAction, Action? cancelAction) => Show2Btns(
        GetNoInternetMsg(), GetNoInternetTitle(),
        Texts.Of("retry").ToUpperInvariant(), retryAction, Texts.Of("cancel").ToUpperInvariant(), cancelAction,
        ButtonPosition.Right, disableHide: true);

    public static void ShowQuitGame() => Show2Btns(
        Texts.Of("Common/exit_game_msg"), Texts.Of("Common/exit_game_title"),
        Texts.Of("Common/exit_cancel"), null, Texts.Of("Common/exit_now"), Platform.Quit, leaves: ButtonPosition.Right);
}
