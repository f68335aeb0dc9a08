/*
 * Fills one row from a pack's configuration and hands its sale to the price button. The small
 * label has two uses: the description of an endless pack, or the attempts left, which ShowDeal
 * writes.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The row of one pack of stamina, with the button of its way to pay.</summary>
public sealed class ItemStamina : Component
{
    [Child] SceneObject m_Endless = null!;
    [Child] Label txtReward = null!;
    [Child] Label txtAdsRemain = null!;
    [Child] PriceButton m_BtnBuy = null!;

    public void SetConfig(DBStaminaConfig pack, Sale sale)
    {
        Object.Name = $"ItemStamina{pack.staminaId}";
        bool isEndless = pack.type == DBStamina.Unlimited;
        txtReward.Text = isEndless ? Texts.Of("Home/stamina_endless") : $"×{pack.value}";
        m_Endless.SetActive(isEndless);
        txtAdsRemain.SetActive(isEndless || pack.price_unit == StaminaUtils.ForAd);
        if (isEndless) txtAdsRemain.Term = "Shop/UnlimitedStamina_desc";
        m_BtnBuy.Sell(sale);
    }

    public void ShowDeal(Deal deal)
    {
        // A deal without a limit has no Left and leaves the label as it was.
        if (deal.Left is { } left) txtAdsRemain.Text = $"{Texts.Of("Common/remain_attempts")}: {left}";
    }
}
