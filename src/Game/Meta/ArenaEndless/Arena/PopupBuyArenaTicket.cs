using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>More tickets: for an ad, for rubies at a rising price, or as a pack.</summary>
public sealed class PopupBuyArenaTicket : SingletonPopup<PopupBuyArenaTicket>
{
    const string Pack = "arena_ticket_quick_pack";

    [Child] OfferCell m_WatchAdsItem = null!;
    [Child] OfferCell m_BuyTicketRubyItem = null!;
    [Child] OfferCell m_ResourceOffer = null!;

    public override void Show()
    {
        base.Show();
        UpdateUI();
    }

    /// <summary>Has every screen with tickets on it count them again.</summary>
    internal static BaseRewardResponse Tell(BaseRewardResponse answer)
    {
        if (answer.success > 0) Messages.Post(GameEvent.EVENT_BUY_ARENA_TICKET);
        return answer;
    }

    void UpdateUI()
    {
        m_WatchAdsItem.SetActive(ArenaTicketUtils.AdsLeft > 0);
        m_WatchAdsItem.Show(WareOf("Arena/ticket_by_ad", ArenaTicketUtils.PerAd, new Sale(
            () => new Deal(Price.Ad(ArenaTicketUtils.AdPlace)) { Left = ArenaTicketUtils.AdsLeft }, _ => Tell(OfflineLogic.GetArenaTicketByAd()))
        {
            Changed = Hide,
        }));
        m_BuyTicketRubyItem.Show(WareOf("Arena/ticket_by_ruby", ArenaTicketUtils.PerPurchase, new Sale(
            () => Price.Ruby(ArenaTicketUtils.RubyPrice).Times(ArenaTicketUtils.PerPurchase), BuyByRuby)
        {
            Changed = Hide,
        }));

        var pack = DBHelper.GetShopItemByNameCode(Pack);
        m_ResourceOffer.SetActive(pack is not null);
        if (pack is not null) m_ResourceOffer.Show(WareOf("Arena/arena_ticket_pack", ArenaTicketUtils.PerPack, SaleOf(pack)));
    }

    static Ware WareOf(string title, int tickets, Sale sale) =>
        new(title, new OfferData { arena_ticket = tickets }.GetListItemRewardData(), sale);

    static async Task<BaseResponse?> BuyByRuby(PurchaseItemData? _) =>
        Tell(await APIHelper.BuyArenaTicket(ArenaTicketUtils.PerPurchase, ArenaTicketUtils.RubyPrice));

    /// <summary>The pack's own box comes first, and then the tickets that were paid with it.</summary>
    Sale SaleOf(DBShopItem pack)
    {
        BaseRewardData? tickets = null;
        return new ShopOrder(pack)
        {
            Name = "Arena/arena_ticket_pack",
            Location = nameof(PopupBuyArenaTicket),
            Clicked = () => Note("click_buy_arena_ticket"),
            MarkBought = gameData => tickets = OfflineLogic.AddArenaTicketsOfPack(gameData),
            Changed = Hide,
            Done = () =>
            {
                Note("click_buy_arena_ticket_success");
                Messages.Post(GameEvent.EVENT_BUY_ARENA_TICKET);
                Present(tickets).Forget("Showing the pack's tickets");
            },
        }.ToSale();
    }

    static async Task Present(BaseRewardData? tickets)
    {
        await PopupDemoStore.Thank();
        await new RewardShower(tickets).ShowReward();
    }

    static void Note(string what) => QLGameLog.LogEvent(what, ("location", nameof(PopupBuyArenaTicket)));
}
