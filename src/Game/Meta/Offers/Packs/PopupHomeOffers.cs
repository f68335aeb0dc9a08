using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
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
