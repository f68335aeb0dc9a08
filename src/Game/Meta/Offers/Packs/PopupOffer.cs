using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Sells one row of the shop on a tall card, and starts the trial run of a pack that has one.</summary>
public sealed class PopupOffer : OfferPopup<PopupOffer>
{
    [Child] OfferCard m_Card = null!;
    [Child] GachaBoxItem gachaBoxItem = null!;
    [Child] Label txtDesc1 = null!;
    [Child] Label txtDesc2 = null!;
    [Child] SceneObject m_EndOfTrialText = null!;
    [Child] SceneObject m_TrialButton = null!;
    [Child] PriceButton m_BtnBuy = null!;

    DBOfferTrial? _offerTrial;
    Action? m_OnCloseOffer;

    protected override string Mark => OfferMgr.Mark;

    /// <param name="ingame">It ends a trial run, and stays until the player has decided.</param>
    /// <param name="onBuyOffer">In a battle, follows the purchase when the player has seen it all.</param>
    /// <param name="onCloseOffer">Follows its closing, but in a battle not after a purchase.</param>
    public void Show(DBShopItem? shopItem, bool ingame = false, Action? onBuyOffer = null, Action? onCloseOffer = null)
    {
        if (shopItem is null)
        {
            if (IsShowing()) Hide();
            return;
        }

        Show();
        m_OnCloseOffer = onCloseOffer;
        UpdateUI(shopItem, ingame);
        m_BtnBuy.Sell(new ShopOrder(shopItem)
        {
            IsOffer = true,
            IsIngame = ingame,
            Changed = () => CloseAsBought(ingame),
            Done = ingame ? () => PopupDemoStore.SayThanks(onBuyOffer) : null,
        }.ToSale());
        QLGameLog.LogOfferShow(shopItem.name_code);
    }

    public override void Hide()
    {
        var onClose = m_OnCloseOffer;
        m_OnCloseOffer = null;
        base.Hide();
        onClose?.Invoke();
    }

    public void ClickTrialPlay()
    {
        if (_offerTrial is not { } trial) return;

        QLGameLog.LogTrialPlay(trial.name_code, trial.shop_name_code);
        Hide();
        SceneHome.instance?.DoStartTrialMission(trial);
    }

    void UpdateUI(DBShopItem row, bool ingame)
    {
        _offerTrial = ingame ? null : OfferTexts.TrialOf(row);
        m_Card.txtTitle.Term = OfferTexts.NameOf(row);
        m_Card.ShowArt(GameUtils.HasHomeOfferItemBG(row.name_code) ? row.name_code : row.data.bg_img);
        m_Card.ShowWorth(row);
        m_Card.CountDown(() => ingame ? double.PositiveInfinity : ShopOfferUtils.GetSecondsLeft(row), Hide);
        gachaBoxItem.ShowContents(row);
        txtDesc1.Text = OfferTexts.DescriptionOf(row);
        txtDesc2.Text = ingame ? "" : OfferTexts.LineOf(row);
        m_EndOfTrialText.SetActive(ingame);
        m_TrialButton.SetActive(_offerTrial is not null);
    }

    void CloseAsBought(bool ingame)
    {
        if (ingame) m_OnCloseOffer = null;
        Hide();
    }
}
