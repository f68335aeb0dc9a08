/*
 * Shows the gift for a first purchase in one of two states, depending on whether it can be claimed
 * yet: with a claim button, or with a button that leads to the shop. The state is chosen in Show
 * and not watched afterwards, so a change appears only when Show runs again.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The gift for a first purchase: with the way to the shop before it, and to be claimed after it.</summary>
public sealed class PopupFirstTimePurchaseReward : SingletonPopup<PopupFirstTimePurchaseReward>
{
    [Child] Label m_Title = null!;
    [Child] Label m_Desc = null!;
    [Child] GachaBoxItem m_GachaBoxItem = null!;
    [Child] SceneObject m_BtnClaim = null!;
    [Child] SceneObject m_BtnGoToShop = null!;

    public override void Show()
    {
        // Returns before base.Show, so a claimed gift opens nothing and logs nothing.
        if (DBHelper.CheckHasClaimedFirstPurchaseReward()) return;

        base.Show();
        QLGameLog.LogEvent("first_purchase_reward_show");
        // Read once, so that title, text and buttons agree and just one button is active.
        bool canClaim = DBHelper.CheckCanClaimFirstPurchaseReward();
        m_Title.Term = canClaim ? "Shop/first_purchase_reward_claim_title_msg" : "Shop/first_purchase_reward_title";
        m_Desc.Term = canClaim ? "Shop/first_purchase_reward_claim_msg" : "Shop/first_purchase_reward_desc";
        m_GachaBoxItem.ShowGachaBox(OfflineLogic.FirstPurchaseBox);
        m_BtnClaim.SetActive(canClaim);
        m_BtnGoToShop.SetActive(!canClaim);
    }

    public void ClickClaim()
    {
        QLGameLog.LogEvent("first_purchase_reward_click_claim");
        Claiming.Start(this, OfflineLogic.ClaimFirstPurchaseReward);
        // Hides whatever comes of the claim, since Start is given no callback to wait for.
        Hide();
    }

    public void ClickGoToShop()
    {
        QLGameLog.LogEvent("first_purchase_reward_click_go_to_shop");
        GameFeaturesUtils.GoFromPopup(GameFeature.Shop);
    }
}
