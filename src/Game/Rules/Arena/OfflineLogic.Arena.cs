using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;

namespace Gildrun.Rules;

// The arena's tickets, its prizes and its shop. Each checks its limit itself, whatever the screen has shown.
public static partial class OfflineLogic
{
    /// <param name="price">In rubies, for each ticket.</param>
    public static BaseRewardResponse BuyArenaTicket(int buyCount, int price) => Operation(gameData =>
    {
        if (buyCount < 1 || price < 1) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        long cost = (long)buyCount * price;
        if (gameData.ruby < cost) return Refuse<BaseRewardResponse>(ErrorCode.EVENT_NOT_ENOUGH_RUBY);

        const string Location = "buy_arena_ticket";
        DBHelper.DecreaseRuby(gameData, cost, Location);
        gameData.data.arena_ticket_ruby_time++;
        return Granted(new OfferData { arena_ticket = buyCount }, gameData, Location);
    });

    /// <summary>Pays the tickets of an ad that was watched.</summary>
    public static BaseRewardResponse GetArenaTicketByAd() => Operation(gameData =>
    {
        if (ArenaTicketUtils.AdsLeft < 1) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        gameData.data.arena_ticket_ads_time++;
        return Granted(new OfferData { arena_ticket = ArenaTicketUtils.PerAd }, gameData, ArenaTicketUtils.AdPlace);
    });

    /// <summary>The tickets of the quick pack, as a step of its purchase.</summary>
    public static BaseRewardData? AddArenaTicketsOfPack(DBGameData gameData) =>
        Keep(new OfferData { arena_ticket = ArenaTicketUtils.PerPack }, gameData, "iap_get_arena_ticket");

    /// <summary>Counts an ad that was watched for new rivals.</summary>
    public static BaseResponse RefreshArenaByAd() => Operation(gameData =>
    {
        if (ArenaRivalUtils.AdsLeft < 1) return Refuse<BaseResponse>(ErrorCode.NONE);

        gameData.data.arena_refresh_ads_count++;
        return Done<BaseResponse>();
    });

    /// <summary>Takes the price of new rivals who have come.</summary>
    public static BaseResponse PayArenaRefresh(int price) => Operation(gameData =>
    {
        if (LacksRuby<BaseResponse>(gameData, price) is { } refusal) return refusal;

        DBHelper.DecreaseRuby(gameData, price, "refresh_arena_ruby");
        return Done<BaseResponse>();
    });

    /// <summary>Spends a ticket on a match and sets the match up, or does neither.</summary>
    public static BaseResponse StartArenaMatch(Action begin) => Operation(gameData =>
    {
        if (gameData.data.arena_ticket < 1) return Refuse<BaseResponse>(ErrorCode.NONE);

        DBHelper.DecreaseArenaTicket(gameData, 1, "arena");
        gameData.data.play_arena_count++;
        gameData.data.GetGamePlayCountArena().m_PlayCount++;

        // The prize is measured by how strong either side is.
        GameUtils.CalcPowerHero(isNoti: false, doSaveGameData: false);
        begin();
        return Done<BaseResponse>();
    });

    /// <summary>Begins the player's new season, and pays what his place in the last one has earned, once.</summary>
    /// <param name="season">The number of the season that runs now.</param>
    public static BaseRewardResponse GetLastArenaSeasonReward(CheckRankingData lastRankData, int season) => WhenDue(gameData =>
    {
        int before = gameData.data.current_arena_season;
        var row = DBHelper.GetDBArenaRewardOfTypeAndRank(lastRankData.name_code, lastRankData.GetRank());
        if (before < 1 || before == season || lastRankData.GetRank() < 1 || row is null || !gameData.data.paid_arena_seasons.AddOnce(season))
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        gameData.data.ResetArenaData(season);
        return Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), gameData, "arena_end_season_reward");
    });

    /// <summary>Pays today's prize for a place, once a day.</summary>
    public static BaseRewardResponse GetDailyArenaSeasonReward(int rank, string rank_type) => WhenDue(gameData =>
    {
        var row = DBHelper.GetDBArenaDailyRewardOfTypeAndRank(rank_type, rank);
        if (rank < 1 || row is null || gameData.data.current_arena_season < 1 || !ArenaUtils.CheckNewArenaDailyReward())
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        ArenaUtils.SetArenaDailyClaimDay();
        return Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), gameData, "arena_daily_reward");
    });

    public static BaseRewardResponse BuyArenaShopItem(DBArenaShopItem item) => Operation(gameData =>
    {
        if (ArenaUtils.ShopBuysLeft(item) < 1 || gameData.data.arena_token < item.price) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        const string Location = "arena_shop";
        DBHelper.DecreaseArenaToken(gameData, item.price, Location);
        gameData.data.list_arena_shop_purchase[item.item_id] = item.max_buy - ArenaUtils.ShopBuysLeft(item) + 1;
        var goods = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(item.item_data);
        return Granted(goods, gameData, Location, Details(("item_id", item.item_id)));
    });
}
