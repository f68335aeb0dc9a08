using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What the clan costs on this device, once its server has agreed.
public static partial class OfflineLogic
{
    /// <param name="location">For the log.</param>
    public static BaseResponse PayForClan(int rubies, string location) => Operation(gameData =>
    {
        DBHelper.DecreaseRuby(gameData, rubies, location);
        return Done<BaseResponse>();
    });

    /// <summary>How many of a ware the clan shop still sells this season.</summary>
    public static int GetClanShopLeft(DBClanShopItem row) =>
        row.max_buy - Math.Max(0, DBHelper.State.clan_data?.clan_shop_buy.GetValueOrDefault(row.item_id) ?? 0);

    /// <summary>Grants a ware whose coins the server has taken, and counts it.</summary>
    public static BaseRewardResponse TakeFromClanShop(DBClanShopItem row) => Operation(gameData =>
    {
        var bought = (gameData.data.clan_data ??= new PlayerClanData()).clan_shop_buy;
        bought[row.item_id] = Math.Max(0, bought.GetValueOrDefault(row.item_id)) + 1;
        return Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.item_data), gameData, "clan_shop", Details(("item_id", row.item_id)));
    });

    /// <summary>Fills the clan shop's shelves again when another season has begun.</summary>
    public static void BeginClanShopSeason(int season)
    {
        if (DBHelper.State.clan_data?.clan_season == season) return;

        Operation(gameData =>
        {
            var clan = gameData.data.clan_data ??= new PlayerClanData();
            clan.clan_season = season;
            clan.ResetClanShopBuy();
            return Done<BaseResponse>();
        });
    }
}
