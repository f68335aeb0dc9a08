using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What the clan costs on this device, once its server has agreed.
public static partial class OfflineLogic
{
    /// <summary>Pays for what the clan's server has agreed to.</summary>
    /// <param name="what">The place in the log.</param>
    public static BaseResponse PayForClan(string what, int rubies) => Operation(gameData =>
    {
        DBHelper.DecreaseRuby(gameData, rubies, what);
        return Done<BaseResponse>();
    });

    /// <summary>How many of a ware the clan shop still sells this season.</summary>
    public static int GetClanShopLeft(DBClanShopItem row) =>
        row.max_buy - Math.Max(0, DBHelper.State.clan_data?.clan_shop_buy.GetValueOrDefault(row.item_id) ?? 0);

    /// <summary>
    /// Notes a purchase before the server is asked for its coins, and answers the id of that request. A ware that is still owed keeps its id.
    /// </summary>
    public static string NoteClanPurchase(DBClanShopItem row)
    {
        if (DBHelper.State.clan_data?.sent_purchases.GetValueOrDefault(row.item_id) is { } known) return known;

        string id = PlayerRow.NewUid();
        Operation(gameData =>
        {
            (gameData.data.clan_data ??= new PlayerClanData()).sent_purchases[row.item_id] = id;
            return Done<BaseResponse>();
        });
        return id;
    }

    /// <summary>Forgets a purchase that the server has refused.</summary>
    public static void DropClanPurchase(string itemId) => WhenDue(gameData =>
    {
        gameData.data.clan_data?.sent_purchases.Remove(itemId);
        return Done<BaseResponse>();
    });

    /// <summary>Grants a noted ware whose coins the server has taken, and counts it.</summary>
    public static BaseRewardResponse TakeFromClanShop(DBClanShopItem row) => Operation(gameData =>
    {
        if (gameData.data.clan_data?.sent_purchases.Remove(row.item_id) != true) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        var bought = gameData.data.clan_data.GetClanShopBuy();
        bought[row.item_id] = Math.Max(0, bought.GetValueOrDefault(row.item_id)) + 1;
        return Granted(
            ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.item_data), gameData, "clan_shop", Details(("item_id", row.item_id)));
    });

    /// <summary>Fills the clan shop's shelves again when another season has begun.</summary>
    public static void BeginClanShopSeason(int season)
    {
        if (DBHelper.State.clan_data?.clan_season == season) return;

        WhenDue(gameData =>
        {
            var clan = gameData.data.clan_data ??= new PlayerClanData();
            clan.clan_season = season;
            clan.ResetClanShopBuy();
            return Done<BaseResponse>();
        });
    }
}
