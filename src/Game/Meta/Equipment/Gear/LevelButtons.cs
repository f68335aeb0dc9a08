/*
 * Turns a LevelOffer into buttons and prices, and a press into a Sale that runs one of the offer's
 * rules. Show must come before any click, since the click methods read the offer that it stores.
 * Raise starts the sale, and once something has changed, Celebrate calls the offer's Raised and
 * plays the sound and animation. A press that cannot be paid for ends in TellWhyNot.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>Raises the piece or pet of its page: by one level, by all that the player can pay, or by one for an ad.</summary>
public sealed class LevelButtons : Component
{
    const string AdPlace = "free_ad_upgrade_equipment";

    [Child] SceneObject m_Prices = null!;
    [Child] SceneObject m_LbIsMaxLevel = null!;
    [Child] Button btnUpgrade = null!;
    [Child] SceneObject btnMaxlevel = null!;
    [Child] SceneObject? btnFreeAdUpgrade = null;
    [Child] PriceLine m_MaxPrice = null!;
    [Child] LogoAnim m_LevelUpAnim = null!;

    LevelOffer m_Offer = null!;

    public void Show(LevelOffer offer)
    {
        m_Offer = offer;
        bool isForAd = offer.Check.can_free_ad_upgrade;
        m_Prices.SetActive(!offer.IsAtTop);
        m_LbIsMaxLevel.SetActive(offer.IsAtTop);
        // The paid button gives way while a free level for an ad is on offer.
        btnUpgrade.SetActive(!offer.IsAtTop && !isForAd);
        btnFreeAdUpgrade?.SetActive(isForAd);
        btnMaxlevel.SetActive(!offer.IsAtTop);
        m_MaxPrice.SetActive(offer.Check.maxlevelup > 0);
        // The label names the level reached, not the number of levels: at level 7 with 3 payable
        // levels it says 10.
        m_MaxPrice.Show(Texts.Of("Equipment/upgrade_all_to", offer.HighestPaid), offer.ForAll);
    }

    public void ClickUpgrade()
    {
        var check = m_Offer.Check;
        // This comes on top of the branches below: a press that lacks gold still goes on to them.
        if (check.error_code == ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD) OfferGoldUtils.CheckValidOfferGold(check.gold_need);
        if (check.can_upgrade) Raise(Price.Free, m_Offer.RaiseByOne);
        else TellWhyNot();
    }

    public void ClickUpgradeMax()
    {
        // StaysWeaker is worked out at the press, not when the offer is shown, so it judges by
        // what is worn now.
        if (m_Offer.Check.can_upgrade) Raise(Price.Free, m_Offer.RaiseByAll, asks: m_Offer.StaysWeaker());
        else TellWhyNot();
    }

    public void ClickFreeAdUpgrade()
    {
        if (m_Offer.Check.can_free_ad_upgrade) Raise(Price.Ad(AdPlace), m_Offer.RaiseByOne);
    }

    protected override void OnEnable() => m_LevelUpAnim.Object.Hide();

    // The rule takes the price, which is of several kinds.
    void Raise(Price price, Func<BaseResponse> rule, bool asks = false)
    {
        // The sale may outlast this offer, as Show can replace m_Offer meanwhile. The local keeps
        // question, ad details and celebration with the offer that was pressed.
        var offer = m_Offer;
        new Sale(() => price, _ => rule())
        {
            AdDetails = offer.AdDetails,
            Confirm = _ => asks ? AskToSpend(offer) : null,
            Changed = () => Celebrate(offer),
        }.Start(this);
    }

    // All that he has saved up would go into what he does not use.
    Task<bool> AskToSpend(LevelOffer offer) =>
        Farewell.AskToSpendAsync(Texts.Of(offer.WeakerQuestion, offer.HighestPaid), btnUpgrade.Caption!.Text, offer.ForAll);

    void Celebrate(LevelOffer offer)
    {
        offer.Raised();
        SoundConfig.getInstance().PlaySoundUpgradeEquipment();
        m_LevelUpAnim.Object.Show();
        m_LevelUpAnim.ShowAnim("Upgrade_Hero", null);
    }

    void TellWhyNot()
    {
        // The order of ForOne decides which shortage is told first; a gear page lists ruby, then
        // gold, then material. If no price falls short, the text of the error code is shown
        // instead.
        var lacking = Array.Find(m_Offer.ForOne, price => new Deal(price).Missing > 0);
        if (lacking.Amount > 0) Shortage.Show(lacking, obtained: () => Messages.Post(GameEvent.UPDATE_MONEY));
        else Toast.Show(ErrorMgr.getErrorCodeString(m_Offer.Check.error_code));
    }
}
