using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The strip of the packs that are on offer now.</summary>
public sealed class PopupHomeOffers : SingletonPopup<PopupHomeOffers>
{
    [Child] Layout gridItemList = null!;

    public void Show(List<DBShopItem> packs)
    {
        Show();
        gridItemList.SetItems(packs, (OfferItem button, DBShopItem pack) =>
        {
            button.Leave = Hide;
            button.SetShopOffer(pack);
        });
    }
}
