using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Takes a gift code and hands over its gift.</summary>
public sealed class PopupGiftCode : SingletonPopup<PopupGiftCode>
{
    [Child] TextField txtName = null!;

    public void ClickRedeem()
    {
        string code = txtName.Text.Trim();
        if (code == "") return;

        // The server has not met this player yet.
        if (APIHelper.GetPlayerToken() == "")
        {
            PopupMessage.ShowNoInternet();
            return;
        }
        new Sale(() => Price.Free, _ => Redeem(code)) { Changed = RemovePopup }.Start(this);
    }

    static async Task<BaseResponse?> Redeem(string code) =>
        await new ServerCall().Send<RedeemGiftCodeResponse>(answered => APIHelper.RedeemGiftCode(code, answered));
}
