using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>One button of the strip of packs.</summary>
public sealed class OfferItem : Component
{
    [Child] Label txtName = null!;
    [Child] Label? txtDesc = null;
    [Child] Image offerImg = null!;
    [Child] TimeLeft txtTime = null!;

    DBShopItem? _shopItem;

    /// <summary>How the player goes on to its offer: over what it stands on, unless that closes first.</summary>
    public Action<Action> Leave { get; set; } = static go => go();

    public void SetShopOffer(DBShopItem offer)
    {
        _shopItem = offer;
        Object.Name = $"{nameof(OfferItem)}_{offer.name_code}";
        Object.Show();
        txtName.Term = OfferTexts.NameOf(offer);
        txtDesc?.Text = OfferTexts.LineOf(offer);
        if (OfferFuseMgr.Of(offer) is { } fuse) offerImg.Picture = RewardLook.OfPiece(fuse.itemNameCode);
        else GameUtils.LoadHomeOfferIcon(offerImg.Object, offer.data.menu_icon is "" ? offer.name_code : offer.data.menu_icon);
        txtTime.Object.SetActive(double.IsFinite(ShopOfferUtils.GetSecondsLeft(offer)));
        txtTime.Count(() => ShopOfferUtils.GetSecondsLeft(offer), Object.Hide);
    }

    public void OnClick()
    {
        if (_shopItem is not { } offer) return;

        Leave(() =>
        {
            if (offer.cond_type == ShopOfferUtils.Suggest) SceneHome.instance?.CheckShowShop(ShopCategory.Offers);
            else OfferMgr.ClickOffer(offer);
        });
    }
}
