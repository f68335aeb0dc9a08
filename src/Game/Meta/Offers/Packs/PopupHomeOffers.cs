using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The strip of the packs that are on offer now.</summary>
public sealed class PopupHomeOffers : SingletonPopup<PopupHomeOffers>
{
    [Child] Layout gridItemList = null!;

    public override Action Return => () =>
    {
        if (HomeOffersDoor.Row is { IsOpen: true } door) door.Open();
    };

    public void Show(List<DBShopItem> packs)
    {
        Show();
        gridItemList.SetItems(packs, (OfferItem button, DBShopItem pack) =>
        {
            button.Leave = SceneHome.GoFromPopup;
            button.SetShopOffer(pack);
        });
    }
}
