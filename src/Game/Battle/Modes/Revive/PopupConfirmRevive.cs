using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Asks once more before a player gives up a run that is nearly won.</summary>
public sealed class PopupConfirmRevive : MessageBox<PopupConfirmRevive>
{
    [Child] Button m_BtnRight = null!;

    public static void ShowPopups(string msg, Action onClickQuit, Action onClickAds)
    {
        var box = getInstance();
        box.ShowWith2Btns(
            msg, Texts.Of("Ingame/confirm_revive_title"),
            (Texts.Of("Ingame/revive_quit"), onClickQuit), (Texts.Of("Ingame/revive_free"), onClickAds),
            ButtonPosition.None, disableHide: false, leaves: ButtonPosition.Left);
        box.m_BtnRight.Caption?.Icon = PriceButton.AdIcon;
    }

    /// <summary>Back to the offer, whose count goes on.</summary>
    public override void OnBackPress() => RemovePopup();
}
