using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Sells tools beside the digging board. A pack has one limit for a run, here and in the game's other offers.</summary>
public sealed class PopupGraveyardOffer : SingletonPopup<PopupGraveyardOffer>
{
    [Child] Layout offerHolder = null!;

    public override void Show()
    {
        base.Show();
        offerHolder.SetItems(DBHelper.GetListGraveyardOffer(), (OfferCell cell, DBShopItem row) =>
            cell.Show(PopupMiniEventOffer.WareOf(row, nameof(PopupGraveyardOffer), () => LogClick(row))));
    }

    static void LogClick(DBShopItem row) => QLGameLog.LogEvent(QLGameLogCode.graveyard_purchase_click,
        ("item_id", row.name_code), ("graveyard_level", DBHelper.State.graveyard_current_level));
}
