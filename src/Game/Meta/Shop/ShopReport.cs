using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Shop;

/// <summary>The lines that a purchase leaves in the event log, and the reminder that follows an ad.</summary>
static class ShopReport
{
    public static void Send(ShopOrder order, Price price, PurchaseItemData? purchase)
    {
        var item = order.Item;
        bool isTen = order.Way is ShopWay.Ten or ShopWay.TenForAd;
        bool byAd = price.Kind == PriceKind.Ad;
        string code = isTen ? $"{OfflineLogic.TenPack}_{item.name_code}" : item.name_code;
        QLGameLog.LogShopBuyItem(item, price.Kind == PriceKind.Money ? (float)price.Dollars : price.Amount, price.Unit);
        if (purchase is not null) LogMoney(order, purchase);
        if (SuffixOf(price) is { } suffix) QLGameLog.LogEvent(code + suffix, ("item_id", code));
        if (isTen ? ShopUtils.IsOpenedByTen(item) : byAd && item.Category == ShopCategory.Chest)
            QLGameLog.LogEvent(QLGameLogCode.chest_collect, ("item_id", code));
        if (byAd && item.data.sale_time > 0) Remind(item);
    }

    static string? SuffixOf(Price price) => price.Unit switch
    {
        nameof(ShopPriceUnit.ad) => QLGameLogCode.chest_shop_ads,
        nameof(ShopPriceUnit.ruby) => QLGameLogCode.chest_shop_ruby,
        nameof(ShopPriceUnit.key_silver) or nameof(ShopPriceUnit.key_gold) => QLGameLogCode.chest_shop_key,
        nameof(ShopPriceUnit.key_pet_silver) or nameof(ShopPriceUnit.key_pet_gold) => QLGameLogCode.chest_shop_pet_key,
        _ => null,
    };

    static void LogMoney(ShopOrder order, PurchaseItemData purchase)
    {
        var item = order.Item;
        if (item.RemovesAds) QLGameLog.LogEvent(QLGameLogCode.remove_ads_purchase_success);
        if (item.category == "PiggyBank") LogPiggyBank(DBHelper.State.piggy_bank_level);

        if (order.IsOffer) QLGameLog.LogOfferPurchase(item.name_code);
        else QLGameLog.LogShopPurchase(item.name_code, order.Location);
        QLGameLog.LogPurchaseEvent(order.IsOffer ? QLGameLogCode.purchase_offer : QLGameLogCode.shop_purchase_item, purchase);
    }

    static void LogPiggyBank(int level) => QLGameLog.LogEvent(
        QLGameLogCode.piggy_buy_success, ("level", level), ("progress", DBHelper.GetCurrentPiggyBankReward()),
        ("min", DBHelper.GetPiggyBankReward(level)), ("max", DBHelper.GetPiggyBankReward(level + 1)));

    static void Remind(DBShopItem item)
    {
        var reminders = LocalNotificationMgr.getInstance();
        int minutes = item.data.sale_time;
        if (item.name_code == "Chest1") reminders.SendNoti_Chest(LocalNotificationMgr.NotiType.SilverChest, minutes);
        else if (item.name_code == "Chest2") reminders.SendNoti_Chest(LocalNotificationMgr.NotiType.GoldenChest, minutes);
        else if (item.Category == ShopCategory.Daily) reminders.SendNoti_FreeRuby(minutes, test: false);
    }
}
