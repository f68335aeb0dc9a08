/*
 * Sends a friend's code through a sale that costs nothing. Success closes the popup and hands the
 * code to whoever opened it; otherwise the player is led back to the field.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Takes the code of whoever invited the player, which pays rubies once.</summary>
public sealed class PopupEnterReferralCode : SingletonPopup<PopupEnterReferralCode>
{
    [Child] TextField edtReferralCode = null!;
    [Child] SceneObject m_BtnRedeem = null!;
    [Child] Label txtRubyReward = null!;

    Action<string>? m_OnReferSuccess;

    public void Show(Action<string> onReferSuccess)
    {
        m_OnReferSuccess = onReferSuccess;
        Show();
    }

    public override void Show()
    {
        base.Show();
        edtReferralCode.Text = "";
        // Called directly, so the button is hidden at the start even if setting the text reports
        // no change.
        OnChangeInputText("");
        txtRubyReward.Text = $"+{GameConfigManager.instance.CF_REFERAL_RUBY_REWARD}";
    }

    public void OnChangeInputText(string text) => m_BtnRedeem.SetActive(text.Trim() != "");

    public void ClickRedeem()
    {
        // Trimmed as for the button, so a text of mere blanks is not sent.
        string code = edtReferralCode.Text.Trim();
        if (code != "") Redeem(code).Forget("Taking a friend's code");
    }

    async Task Redeem(string code)
    {
        var sale = new Sale(() => Price.Free, async _ => await ReferralCodes.Redeem(code)) { Done = () => Leave(code) };
        if (!await sale.Run(this)) await WriteOn(edtReferralCode);
    }

    void Leave(string code)
    {
        // The popup may be gone when the sale ends; the caller is told all the same.
        if (!IsDestroyed) RemovePopup();
        m_OnReferSuccess?.Invoke(code);
    }
}
