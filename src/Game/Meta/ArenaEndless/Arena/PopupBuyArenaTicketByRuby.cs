using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Several tickets at once, at one price for each.</summary>
public sealed class PopupBuyArenaTicketByRuby : RubySale<PopupBuyArenaTicketByRuby>
{
    protected override int PriceOfOne => DBHelper.GetArenaRubyTicket();

    protected override int Most => DBHelper.GetMaxDailyBuyTicket();

    protected override string Ware => "Currency/arena_ticket";

    protected override BaseResponse Buy(int count, int price) => PopupBuyArenaTicket.Tell(OfflineLogic.BuyArenaTicket(count, price));

    protected override void OnBought() => Hide();
}
