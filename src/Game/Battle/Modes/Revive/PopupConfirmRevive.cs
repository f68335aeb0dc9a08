using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Asks once more before a player gives up a run that is nearly won.</summary>
public sealed class PopupConfirmRevive : MessageBox<PopupConfirmRevive>
{
    public static void ShowPopups(string msg, Action onClickQuit, Action onClickAds) => getInstance().ShowWith2Btns(
        msg, Words("confirm_revive_title"), (Words("revive_quit"), onClickQuit), (Words("revive_ads"), onClickAds),
        ButtonPosition.Left, disableHide: false);

    static string Words(string key) => LanguageUtils.GetLocalizeShort(key, LanguageCategory.Ingame);
}
