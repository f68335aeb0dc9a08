using System.Text.Json.Nodes;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What the clan costs on this device, once its server has agreed.
public static partial class OfflineLogic
{
    /// <summary>
    /// Notes a price before the server is asked for what it buys, and gives the request an id. Null when the disk refuses: nothing may be asked then.
    /// </summary>
    /// <param name="what">Also the place in the log.</param>
    /// <param name="request">A JSON object.</param>
    public static ClanDebt? NoteClanDebt(string what, int rubies, string request)
    {
        var body = JsonNode.Parse(request)!.AsObject();
        var debt = new ClanDebt { id = PlayerRow.NewUid(), what = what, rubies = rubies };
        body["request_id"] = debt.id;
        debt.body = body.ToJsonString();
        var noted = Operation(gameData =>
        {
            (gameData.data.clan_data ??= new PlayerClanData()).debts.Add(debt);
            return Done<BaseResponse>();
        });
        return noted.success > 0 ? debt : null;
    }

    /// <summary>Pays what the server has agreed to: once, however often it says so.</summary>
    public static BaseResponse PayClanDebt(string id) => Operation(gameData =>
    {
        if (gameData.data.clan_data?.debts.Find(noted => noted.id == id) is not { } debt) return Done<BaseResponse>();

        gameData.data.clan_data.debts.Remove(debt);
        gameData.data.clan_data.rubies_paid += debt.rubies;
        DBHelper.DecreaseRuby(gameData, debt.rubies, debt.what);
        return Done<BaseResponse>();
    });

    /// <summary>
    /// What this game would have to pay if it took another's place: a clan keeps what that one gave it. Nobody pays more than he has.
    /// </summary>
    public static long GetClanDebtOf(DBGameData other)
    {
        long paid = DBHelper.State.clan_data?.rubies_paid ?? 0;
        return Math.Clamp((other.data.clan_data?.rubies_paid ?? 0) - paid, 0, DBHelper.CurrentGameData.ruby);
    }

    /// <summary>Pays it.</summary>
    public static BaseResponse PayClanDebtOf(DBGameData other) => Operation(gameData =>
    {
        if (GetClanDebtOf(other) is not (> 0 and var rubies)) return Done<BaseResponse>();

        (gameData.data.clan_data ??= new PlayerClanData()).rubies_paid = other.data.clan_data!.rubies_paid;
        DBHelper.DecreaseRuby(gameData, rubies, "refused_game");
        return Done<BaseResponse>();
    });

    /// <summary>Forgets a price for which the server has given nothing.</summary>
    public static void DropClanDebt(string id) => Operation(gameData =>
    {
        gameData.data.clan_data?.debts.RemoveAll(noted => noted.id == id);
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
    public static void DropClanPurchase(string itemId) => Operation(gameData =>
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

        Operation(gameData =>
        {
            var clan = gameData.data.clan_data ??= new PlayerClanData();
            clan.clan_season = season;
            clan.ResetClanShopBuy();
            return Done<BaseResponse>();
        });
    }
}
