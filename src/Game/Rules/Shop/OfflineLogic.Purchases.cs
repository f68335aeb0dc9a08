using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What is bought with money.
public static partial class OfflineLogic
{
    /// <summary>How often a row can still be bought, a daily one today; null for no limit.</summary>
    public static int? GetPurchasesLeft(DBShopItem item)
    {
        if (item.Category is ShopCategory.Daily or ShopCategory.DailyItem) return ShopUtils.GetDealsLeft(item);
        if (item.RemovesAds && QLAdUtils.CheckRemoveAds()) return 0;
        if (IsFestivalOffer(item)) return Math.Max(0, item.data.max_buy - DBHelper.GetSeasonEventOfferBuyCount(item.name_code));
        if (MiniEventUtils.OfOffer(item) is { } game)
            return DBHelper.HasMiniEventRun(game) ? Math.Max(0, item.data.max_buy - CountOffer(game, item)) : 0;
        return item.data.max_buy > 0 ? Math.Max(0, item.data.max_buy - DBHelper.GetShopBuy(item.name_code)) : null;
    }

    /// <summary>Grants a row that the store has sold. The task is complete when it is returned.</summary>
    /// <param name="data">The store's record, without which nothing is granted.</param>
    /// <param name="ingame">A battle is running, which puts bought gear on.</param>
    /// <param name="markBought">Runs in the same transaction: for a pass, a card, or the count of the player's purchases.</param>
    /// <param name="times">How often its box is opened.</param>
    public static Task<BaseRewardResponse> PurchaseShopItem(
        PurchaseItemData? data, DBShopItem item, bool ingame = false, Action<DBGameData>? markBought = null,
        int times = 1) => APIHelper.AtOnce(() =>
    {
        var answer = Operation(gameData => Deliver(gameData, data, item, markBought, times));
        if (ingame && answer.data?.equipments is [_, ..] gear)
            Messages.Post(NotificationKey.OnPurchaseEquipsIngame, table: new Dictionary<string, object?> { ["equipment"] = gear });
        return answer;
    });

    static BaseRewardResponse Deliver(
        DBGameData gameData, PurchaseItemData? purchase, DBShopItem item, Action<DBGameData>? markBought, int times)
    {
        if (purchase is null) return Refuse<BaseRewardResponse>(ErrorCode.PURCHASE_FAIL);
        if (RefusalOf(item, times) is { } refusal) return refusal;

        var goods = new OfferData();
        for (int roll = 0; roll < times; roll++) goods.AddOffer(GoodsOf(item, item.box));

        var answer = Granted(goods, gameData, $"shop_{item.category}", Details(("item_id", item.name_code)));
        CountClaim(gameData.data, item, nameof(ShopPriceUnit.usd));
        DBHelper.SetShopBuy(item.name_code, DBHelper.GetShopBuy(item.name_code) + times);
        KeepReceipt(item.name_code, "shop", purchase.iap_id);
        markBought?.Invoke(gameData);
        return answer;
    }

    /// <summary>Adds a line to the log of purchases, and queues it for the server.</summary>
    static void KeepReceipt(string itemCode, string type, string iapId = "")
    {
        var receipt = new DBPlayerShopItem
        {
            uid = PlayerRow.NewUid(),
            playerUid = DBHelper.GetPlayerId(),
            iap_id = iapId,
            item_code = itemCode,
            msg = "success",
            status = "complete",
            type = type,
        };
        DBHelper.AddNewItem(receipt);
        TaskCreator.AddTaskAddShopItem(receipt);
    }
}
