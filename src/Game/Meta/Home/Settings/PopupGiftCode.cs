/*
 * Reads a code from the field and sends it down one of three ways: the testers' code switches on
 * tester mode, a device without a player token gets the no-internet message, and any other code is
 * redeemed as a sale that costs nothing.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Testers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Takes a gift code and hands over its gift.</summary>
public sealed class PopupGiftCode : SingletonPopup<PopupGiftCode>
{
    [Child] TextField txtName = null!;
    [Child] SceneObject btnCommunity = null!;

    public void ClickRedeem()
    {
        string code = txtName.Text.Trim();
        if (code == "") return;

        if (txtName.Text == BuildConfigs.NullableInstance.TESTER_GIFT_CODE) BecomeTester();
        else if (APIHelper.GetPlayerToken() == "") PopupMessage.ShowNoInternet();
        else Take(code).Forget("Taking a gift code");
    }

    public void ClickText() => Links.Open("community");

    protected override void OnEnable() => btnCommunity.SetActive(Links.AddressOf("community") != "");

    static void BecomeTester()
    {
        // Saved before the message shows, so the player stays a tester even if he does not press
        // its button.
        DBHelper.State.is_tester = 1;
        DBHelper.SaveGameData();
        PopupMessage.Show(Texts.Of("Settings/tester_msg"), lbMiddle: Texts.Of("Tester/enter"), onClickMiddle: () =>
        {
            Dismiss();
            UITestGame.getInstance().Show();
            UITestGame.getInstance().Expand();
        });
    }

    async Task Take(string code)
    {
        // Success closes the form through Changed; otherwise WriteOn gets the field.
        if (!await new Sale(() => Price.Free, _ => Redeem(code)) { Changed = RemovePopup }.Run(this)) await WriteOn(txtName);
    }

    /// <summary>
    /// Awaits instead of returning the call's task, because a Task of the derived response does not
    /// convert to a Task of BaseResponse.
    /// </summary>
    static async Task<BaseResponse?> Redeem(string code) =>
        await new ServerCall().Send<RedeemGiftCodeResponse>(answered => OfflineLogic.RedeemGiftCode(code, answered));
}
