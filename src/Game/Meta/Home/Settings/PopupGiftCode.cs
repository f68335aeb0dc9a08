using Gildrun.Meta.Rewards;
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
        PopupLoading.Show();
        APIHelper.RedeemGiftCode(code, (ok, errorCode, response) =>
        {
            PopupLoading.Hide();
            if (!ok)
            {
                ErrorMgr.ShowErrorCode(errorCode);
                return;
            }
            Dismiss();
            new RewardShower(response?.data).ShowReward().Forget("Presenting a gift");
        });
    }
}
