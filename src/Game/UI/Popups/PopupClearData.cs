using static Gildrun.Core.LanguageUtils;

namespace Gildrun.UI;

/// <summary>The last question before the player's data is deleted.</summary>
public sealed class PopupClearData : MessageBox<PopupClearData>
{
    public static void ShowClearPopup(Action? onClickDelete, Action? onClickClose = null, bool disableHide = false) =>
        getInstance().ShowWith2Btns(
            GetLocalizeShort("Settings/clear_data_msg"), GetLocalizeShort("Settings/clear_data_title"),
            (GetLocalizeShort("Settings/clear_data_yes"), onClickDelete), (GetLocalizeShort("Common/keep"), onClickClose),
            ButtonPosition.Right, disableHide, leaves: ButtonPosition.Left);
}
