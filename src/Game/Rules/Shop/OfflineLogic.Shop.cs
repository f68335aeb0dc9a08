using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;

namespace Gildrun.Rules;

// What the shop sells for anything but money.
public static partial class OfflineLogic
{
    public const int TenPack = 10;

    /// <summary>The gold of a gold pack's box is in thousandths of an hour's patrol.</summary>
    public static long GoldOfPack(long boxGold) => boxGold * DBHelper.GetGoldPatrolHourly() / 1000;

    /// <summary>The name under which a chest counts toward its lesser guarantee.</summary>
    public static string AltCounter(DBShopItem chest) => $"alt_{chest.name_code}";

    /// <summary>Takes the price of the status, or notes the ad that the caller has shown, and opens the row's box once.</summary>
    /// <param name="bonusSChance">Raises the odds of S gear, and brings the main guarantee nearer.</param>
    public static BaseRewardResponse BuyShopItem(DBShopItem item, ShopSaleStatus status, bool watchAds, float bonusSChance = 1) =>
        Operation(gameData =>
        {
            var bill = new Bill(item, item.name_code, watchAds && status.ads_available ? ShopUtils.Ad : status.price_unit, status.price);
            if ((RefusalOf(item) ?? Pay(gameData, bill, watchAds)) is { } refusal) return refusal;

            CountClaim(gameData.data, item, bill.Unit);
            var goods = OpenCounted(item, item.data.first_box, bonusSChance);
            if (item.Category == ShopCategory.Gold) goods.gold = Amounts.Clamp(GoldOfPack(goods.gold));

            var answer = Sold(gameData, bill, goods);
            ShopUtils.RecordPurchase(ShopUtils.IsChest(item), 1);
            ShopUtils.RecordFind(gameData, item, goods);
            return answer;
        });

    /// <summary>Opens a chest ten times for its alternative price.</summary>
    public static BaseRewardResponse Buy10ShopItem(DBShopItem item, ShopSaleStatus status, bool watchAds, float bonusSChance = 1) =>
        Operation(gameData =>
        {
            string unit = watchAds && status.ads_available ? ShopUtils.Ad : status.alt_price_unit;
            var bill = new Bill(item, $"{TenPack}_{item.name_code}", unit, status.alt_price);
            if ((RefusalOf(item, TenPack) ?? Pay(gameData, bill, watchAds)) is { } refusal) return refusal;

            if (unit == ShopUtils.Ad) DBHelper.SetChestTime(item.name_code, MyTimeManager.Now);
            string firstBox = item is { name_code: "Chest1", data.first_box: not "" } ? "FirstSilverChestAlt" : item.data.first_box;
            var goods = new OfferData();
            for (int roll = 0; roll < TenPack; roll++) goods.AddOffer(OpenCounted(item, firstBox, bonusSChance));

            ShopUtils.RecordPurchase(ShopUtils.IsOpenedByTen(item), TenPack);
            return Sold(gameData, bill, goods);
        });

    /// <summary>Sells one of today's deals as it was drawn. Where its price is an ad, the caller has shown that.</summary>
    public static BaseRewardResponse BuyShopDailyItem(DBShopItem item, ShopDailyStatus status) => Operation(gameData =>
    {
        var deal = ShopUtils.GetDeal(item);
        if (!ShopUtils.GetShopDailyStatus(item, deal).can_buy) return Refuse<BaseRewardResponse>(ErrorCode.SHOP_SOLD_OUT);
        if (deal.reward_data.GetListItemRewardData() is not [var first, ..]) return Refuse<BaseRewardResponse>(ErrorCode.SHOP_WRONG_TYPE);

        var bill = new Bill(item, item.name_code, status.price_unit, status.price);
        bill.Details["shop_item_id"] = item.name_code;
        bill.Details["item_type"] = $"{first.type}";
        bill.Details["item_name_code"] = first.e_name_code ?? "";
        if (Pay(gameData, bill, watchedAd: true) is { } refusal) return refusal;

        deal.buy_count++;
        DBHelper.SetShopBuy(item.name_code, DBHelper.GetShopBuy(item.name_code) + 1);
        Deeds.Record(Deed.BuyDailyDeal);
        return Sold(gameData, bill, Json.Clone(deal.reward_data));
    });

    /// <summary>The refusal of a row that is sold out or has nothing to give; null when it can be sold so many times.</summary>
    static BaseRewardResponse? RefusalOf(DBShopItem item, int times = 1)
    {
        if (GetPurchasesLeft(item) < times) return Refuse<BaseRewardResponse>(ErrorCode.SHOP_SOLD_OUT);

        bool hasGoods = OfferFuseMgr.IsFuseOffer(item) ? OfferFuseMgr.CanShowShopOffer(item) : DBHelper.GetListGachaBox(item.box).Count > 0;
        return hasGoods ? null : Refuse<BaseRewardResponse>(ErrorCode.SHOP_WRONG_TYPE);
    }

    /// <summary>Takes the price; or answers the refusal, with nothing taken.</summary>
    static BaseRewardResponse? Pay(DBGameData gameData, Bill bill, bool watchedAd)
    {
        var price = Price.FromUnit(bill.Unit, bill.Amount, "", "");
        if (price is { Kind: PriceKind.Free } || watchedAd && price is { Kind: PriceKind.Ad }) return null;
        if (price is not { Item: RewardType.gold or RewardType.ruby or RewardType.key or RewardType.skip_ads_token } due
            || due.Kind != PriceKind.Item)
            return Refuse<BaseRewardResponse>(ErrorCode.SHOP_WRONG_TYPE);

        long missing = due.Amount - PlayerResourcesUtils.GetCurrentResourceAmount(due.Item, due.Code);
        if (missing > 0) return ShortOf(due, int.CreateSaturating(missing));

        if (due.Item == RewardType.gold) DBHelper.DecreaseGold(gameData, due.Amount, bill.Location, bill.Details);
        else if (due.Item == RewardType.ruby) DBHelper.DecreaseRuby(gameData, due.Amount, bill.Location, bill.Details);
        else if (due.Item == RewardType.key) gameData.data.keys[due.Code] = DBHelper.GetKey(due.Code) - (int)due.Amount;
        else DBHelper.DecreaseSkipAdsToken(gameData, due.Amount, bill.Location, bill.Details);
        return null;
    }

    static BaseRewardResponse ShortOf(Price price, int missing) => price.Item switch
    {
        RewardType.gold => new() { error_code = ErrorCode.SHOP_NOT_ENOUGH_GOLD, gold_need = missing },
        RewardType.ruby => new() { error_code = ErrorCode.SHOP_NOT_ENOUGH_RUBY, ruby_need = missing },
        _ => new()
        {
            error_code = ErrorCode.SHOP_NOT_ENOUGH_KEY,
            resourceType = price.Item,
            resourceNeed = int.CreateSaturating(price.Amount),
            resourceCode = price.Code,
        },
    };

    /// <summary>Counts a single purchase by the way in which it was paid.</summary>
    static void CountClaim(DBUserProperty state, DBShopItem item, string unit)
    {
        string name = item.name_code;
        bool isPack = item.Category is ShopCategory.Gold or ShopCategory.Ruby;
        bool rests = item.Category is ShopCategory.Chest or ShopCategory.ChestPet;
        if (item.Category == ShopCategory.DailyItem) ShopUtils.GetDeal(item).buy_count++;
        if (IsFestivalOffer(item)) DBHelper.SetSeasonEventOfferBuyCount(name, DBHelper.GetSeasonEventOfferBuyCount(name) + 1);
        if (MiniEventUtils.OfOffer(item) is { } game)
            DBHelper.SetMiniEventOfferBuyCount(MiniEventUtils.GetMiniEventNameCode(game), name, CountOffer(game, item) + 1);

        if (unit == ShopUtils.Ad && rests) DBHelper.SetChestTime(name, MyTimeManager.Now);
        else if (unit == ShopUtils.Ad && isPack) DBHelper.SetShopItemWatch(name, DBHelper.GetShopItemWatch(name) + 1);
        else if (unit == ShopUtils.Free && isPack) DBHelper.SetShopItemFree(name, DBHelper.GetShopItemFree(name) + 1);
        else if (unit == nameof(ShopPriceUnit.key_gold)) state.chest_gold_open_count++;
        else if (unit == nameof(ShopPriceUnit.key_silver)) state.chest_silver_open_count++;
    }

    /// <summary>Its limit is for one festival, and the next begins anew.</summary>
    static bool IsFestivalOffer(DBShopItem item) => item.Category is ShopCategory.SeasonEventOffers or ShopCategory.SeasonEventSpecialOffers;

    /// <summary>How often a small game's offer was bought in this run of its event.</summary>
    static int CountOffer(MiniEventType game, DBShopItem item) =>
        DBHelper.GetMiniEventOfferBuyCount(MiniEventUtils.GetMiniEventNameCode(game), item.name_code);

    /// <summary>One opening, counted toward both guarantees. When both fall due, the main one is given and both begin anew.</summary>
    static OfferData OpenCounted(DBShopItem item, string firstBox, float bonusSChance)
    {
        var data = item.data;
        string box = firstBox != "" && DBHelper.GetShopBuy(item.name_code) == 0 ? firstBox : item.box;
        if (data.alt_pity_count > 0 && CountToward(AltCounter(item), data.alt_pity_count, data.alt_pity_box)) box = data.alt_pity_box;
        if (CountToward(item.name_code, (int)(data.pity_count / bonusSChance), data.pity_box)) box = data.pity_box;
        return GoodsOf(item, box, bonusSChance);
    }

    /// <summary>Counts one more, and answers whether the guarantee is due.</summary>
    static bool CountToward(string counter, int period, string pityBox)
    {
        int count = DBHelper.GetShopBuy(counter) + 1;
        bool isDue = period >= 1 && count >= period && pityBox != "";
        DBHelper.SetShopBuy(counter, isDue ? 0 : count);
        return isDue;
    }

    static OfferData GoodsOf(DBShopItem item, string box, float bonusSChance = 1) =>
        (OfferFuseMgr.IsFuseOffer(item) ? OfferFuseMgr.offer_fuse?.GetOfferData() : GachaManager.OpenGachaBox(box, bonusSChance: bonusSChance))
        ?? new OfferData();

    static BaseRewardResponse Sold(DBGameData gameData, Bill bill, OfferData goods)
    {
        var answer = Granted(goods, gameData, bill.Location, bill.Details);
        KeepReceipt(bill.Code, "shop");
        return answer;
    }

    /// <summary>What one purchase costs, and what the logs call it.</summary>
    sealed record Bill(DBShopItem Item, string Code, string Unit, float Amount)
    {
        public string Location => $"shop_{Item.category}";

        public Dictionary<string, string> Details { get; } = new() { ["item_id"] = Code };
    }
}
