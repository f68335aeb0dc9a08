/*
 * Asks through the shared two-button box, and leaves the deletion itself to the action the caller
 * passes.
 */
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>The last question before the player's data is deleted.</summary>
public sealed class PopupClearData : MessageBox<PopupClearData>
{
    /// <summary>
    /// The back key is given the right button, which keeps the data.
    /// </summary>
    public static void ShowClearPopup(Action? onClickDelete, Action? onClickClose = null, bool disableHide = false, string? message = null) =>
        getInstance().ShowWith2Btns(
            message ?? Texts.Of("Settings/clear_data_msg"), Texts.Of("Settings/clear_data_title"),
            (Texts.Of("Settings/clear_data_yes"), onClickDelete), (Texts.Of("Common/keep"), onClickClose),
            ButtonPosition.Right, disableHide, leaves: ButtonPosition.Left);
}
