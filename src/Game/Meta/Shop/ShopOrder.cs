using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>Which of a row's prices the player has pressed.</summary>
public enum ShopWay
{
    /// <summary>An ad while one can pay, and else the price.</summary>
    Usual,
    Ad,
    Price,
    Ten,
    TenForAd,
}

/// <summary>One way to buy a row of the shop's table, in any unit: what it costs now, and the <see cref="Sale"/> that buys it.</summary>
public sealed record ShopOrder(DBShopItem Item, ShopWay Way = ShopWay.Usual)
{
    /// <inheritdoc cref="Sale.Name"/>
    public string Name { get; init; } = $"Shop/{Item.name_code}";

    public bool IsOffer { get; init; }

    /// <summary>A battle is running, which puts bought gear on.</summary>
    public bool IsIngame { get; init; }

    /// <summary>What the question before paying rubies shows.</summary>
    public SceneObject? Preview { get; init; }

    public float BonusSChance { get; init; } = 1;

    public bool BanKeys { get; init; }

    /// <summary>Ten pet eggs are paid with keys, where he holds enough.</summary>
    public bool UseAltKeys { get; init; }

    /// <summary>Where it is bought, for the event log.</summary>
    public string Location { get; init; } = SceneConfig.SCENE_SHOP;

    /// <summary>Runs in the transaction of a purchase by money: for a pass, a card, a bank.</summary>
    public Action<DBGameData>? MarkBought { get; init; }

    /// <summary>A word of thanks takes the place of the reward's page.</summary>
    public bool ThanksOnly { get; init; }

    /// <summary>Told at each press that could buy it.</summary>
    public Action? Clicked { get; init; }

    /// <summary>Told when the ad was watched or the question answered with yes, before the rule has had its say.</summary>
    public Action? Agreed { get; init; }

    /// <inheritdoc cref="Sale.Changed"/>
    public Action? Changed { get; init; }

    /// <inheritdoc cref="Sale.Done"/>
    public Action? Done { get; init; }

    public Deal Deal => IsDailyDeal ? DailyDeal() : RowDeal();

    bool IsDailyDeal => Item.Category == ShopCategory.Daily;

    bool IsTen => Way is ShopWay.Ten or ShopWay.TenForAd;

    ShopSaleStatus Status => ShopUtils.GetChestStatus(Item, BanKeys, UseAltKeys);

    public Sale ToSale()
    {
        var paid = Price.Free;
        return new Sale(() => Deal, purchase => Buy(paid = Deal.Price, purchase))
        {
            Name = Name,
            Preview = Preview,
            Confirm = Confirm,
            Changed = Changed,
            Present = ThanksOnly ? _ => PopupDemoStore.Thank() : Present,
            Done = () => Finish(paid),
        };
    }

    Deal DailyDeal()
    {
        var status = ShopUtils.GetShopDailyStatus(Item);
        var deal = DealAt(status.price_unit, status.price);
        return status.can_buy ? deal with { Left = ShopUtils.GetDealsLeft(Item) } : AsBought(deal);
    }

    Deal RowDeal()
    {
        var status = Status;
        var deal = Way switch
        {
            ShopWay.Usual when status.ads_available => DealAt(ShopUtils.Ad, 1),
            ShopWay.Ad or ShopWay.TenForAd => AdDeal(status),
            ShopWay.Ten => DealAt(status.alt_price_unit, status.alt_price),
            _ => DealAt(status.price_unit, status.price),
        };
        int? left = OfflineLogic.GetPurchasesLeft(Item);
        return left == 0 && Item.Category == ShopCategory.DailyItem ? AsBought(deal) : deal with { Left = left };
    }

    Deal AdDeal(ShopSaleStatus status)
    {
        var deal = DealAt(ShopUtils.Ad, 1);
        if (status.ads_available) return deal;

        return status.sale_wait > 0
            ? deal with { Wait = (ShopUtils.GetFreeTime(Item) - MyTimeManager.Now).TotalSeconds }
            : deal with { Locked = "Shop/not_on_sale" };
    }

    Deal DealAt(string unit, float amount) =>
        Price.FromUnit(unit, (double)(decimal)amount, $"shop_item_{Item.name_code}", Item.data.iap_id)
        ?? new Deal(Price.Free) { Locked = "Shop/not_on_sale" };

    static Deal AsBought(Deal deal) => deal with { Left = 0, Locked = "Shop/bought_daily_shop_item" };

    // All but the small daily deals ask at any price in rubies.
    Task<bool>? Confirm(Deal deal)
    {
        QLGameLog.LogShopItemClick(Item);
        Clicked?.Invoke();
        if (IsDailyDeal) return null;
        if (deal.Price is not { Kind: PriceKind.Item, Item: RewardType.ruby }) return Sale.HasAsked(deal);

        return PopupConfirmRuby.ShowAsync(Preview, new ConfirmItemData
        {
            deal = deal,
            bgColor = Item.data.bg_color,
            quantity = Quantity(),
            text_code = "confirm_shop_item",
            text = Preview is null ? "" : Texts.OrPlain(Name),
            keepsText = true,
        });
    }

    int Quantity()
    {
        if (IsTen) return OfflineLogic.TenPack;
        return Item.Category is ShopCategory.Gold or ShopCategory.SkipAds ? int.CreateSaturating(ShopUtils.GetPackAmount(Item)) : 0;
    }

    async Task<BaseResponse?> Buy(Price price, PurchaseItemData? purchase)
    {
        if (price is { Kind: PriceKind.Ad } or { Item: RewardType.ruby }) Agreed?.Invoke();

        var answer = purchase is null ? RunRule(price.Kind == PriceKind.Ad) : await BuyForMoney(purchase);
        if (answer.success < 1) return answer;

        if (IsDailyDeal) GameFeaturesUtils.PassOverAnnouncement(GameFeature.FirstDailyRuby);
        ShopReport.Send(this, price, purchase);
        ShopHelper.UpdateItem(Item.name_code);
        return answer;
    }

    BaseRewardResponse RunRule(bool watchAds)
    {
        if (IsDailyDeal) return OfflineLogic.BuyShopDailyItem(Item, ShopUtils.GetShopDailyStatus(Item));
        return IsTen
            ? OfflineLogic.Buy10ShopItem(Item, Status, watchAds, BonusSChance)
            : OfflineLogic.BuyShopItem(Item, Status, watchAds, BonusSChance);
    }

    Task<BaseRewardResponse> BuyForMoney(PurchaseItemData purchase)
    {
        int times = IsTen ? OfflineLogic.TenPack : 1;
        return OfflineLogic.PurchaseShopItem(purchase, Item, IsIngame, Mark, times);

        void Mark(DBGameData gameData)
        {
            if (Item.RemovesAds) QLAdUtils.SetRemoveAds(true);
            MarkBought?.Invoke(gameData);
            ShopUtils.RecordPurchase(ShopUtils.IsChest(Item), times);
            GameTracking.TrackPurchase(gameData, 1, "shop", purchase, (float)purchase.price);
        }
    }

    async Task Present(BaseResponse answer)
    {
        bool hasChest = IsTen ? ShopUtils.IsOpenedByTen(Item) : Item.Category == ShopCategory.Chest;
        var shower = new RewardShower(answer.GetReward()) { animChest = hasChest ? Item.data.icon : "" };
        await shower.ShowReward(showAllItem: !hasChest && !IsTen);
        if (Item.RemovesAds) await PopupDemoStore.Thank();
    }

    void Finish(Price paid)
    {
        if (paid.Kind == PriceKind.Ad) PopupPurchaseRemoveAd.CheckShouldShow($"Shop_{Item.name_code}");
        Done?.Invoke();
    }
}
