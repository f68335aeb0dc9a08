/*
 * Sells festival tokens and battle tickets for rubies, and exchange rows for coins or watched ads.
 * Both ruby sales go through SellFestival, which checks and charges before it runs the delivery
 * passed to it. Both ways of exchange check the row's limits, take their own kind of payment and
 * end in PayExchange, which counts the exchange and grants the goods. The counts live in the
 * Festival record, so coin and ad exchanges draw on the same max_buy.
 */
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What the festival sells for rubies, for its own coins, and for ads.
public static partial class OfflineLogic
{
    const string TokenSale = "buy_season_event_token", TicketSale = "buy_season_event_battle_ticket", Exchange = "season_event_exchange";

    public const string ExchangeAdPlace = "season_event_exchange_ad";

    public static BaseRewardResponse BuySeasonEventToken(int buyCount, int price) =>
        SellFestival(buyCount, price, TokenSale, gameData => Granted(new OfferData { season_event_token = buyCount }, gameData, TokenSale));

    /// <summary>Leaves exactly so many battles for today, whatever was left before.</summary>
    public static BaseRewardResponse BuySeasonEventBattleTicket(int buyCount, int price) =>
        SellFestival(buyCount, price, TicketSale, _ =>
        {
            // Sets the played count rather than adding to it: with a maximum of 5, buying 2 stores
            // 3. Buying 7 stores -2, which still leaves 7.
            Festival.today_play_battle = SeasonEventUtils.GetMaxDailyBattles() - buyCount;
            return Done<BaseRewardResponse>();
        });

    /// <summary>How often a row of the exchange can still be had in this festival.</summary>
    public static int ExchangesLeft(DBSeasonEventShopItem itemData) =>
        Math.Max(0, itemData.max_buy - DBHelper.GetSeasonEventExchangeCount(itemData.item_id));

    /// <summary>Whether a row can be had for ads, too; below 0 there is no limit to that.</summary>
    public static bool IsExchangedForAds(DBSeasonEventShopItem itemData)
    {
        int limit = itemData.item_data.ad_claim_count;
        // A limit of 0 rules ads out, as no count is below it; a limit of 3 admits claims at
        // counts 0, 1 and 2. Even without a limit, max_buy still applies.
        return ExchangesLeft(itemData) > 0 && (limit < 0 || DBHelper.GetSeasonEventExchangeClaimAdCount(itemData.item_id) < limit);
    }

    public static BaseRewardResponse ExchangeSeasonEventItem(DBSeasonEventShopItem itemData) => Operation(gameData =>
    {
        // A used-up row is refused before the coins are looked at, so the coin error appears only
        // for a row that can still be had. Coins equal to the price are enough.
        if (ExchangesLeft(itemData) == 0) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        if (Festival.season_event_coin < itemData.price) return Refuse<BaseRewardResponse>(ErrorCode.EVENT_NOT_ENOUGH_EVENT_COIN);

        DBHelper.DecreaseSeasonEventCoin(gameData, itemData.price, Exchange, Details(("item_id", itemData.item_id)));
        return PayExchange(gameData, itemData);
    });

    /// <summary>Counts an ad toward a row, or the skip tokens that stand for ads; the last of them pays it.</summary>
    public static BaseRewardResponse ExchangeSeasonEventItemByAd(DBSeasonEventShopItem itemData, bool watchedAd) => Operation(gameData =>
    {
        if (!IsExchangedForAds(itemData)) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        int watched = DBHelper.GetSeasonEventExchangeWatchAdCount(itemData.item_id);
        bool isEarned = CountAds(gameData, ref watched, itemData.ads_require, watchedAd, ExchangeAdPlace);
        // Stored before the early return, so that progress short of the goal is kept. Reaching it
        // resets the row to 0, and the next claim starts over.
        Festival.exchange_watch_ad_count[itemData.item_id] = isEarned ? 0 : watched;
        if (!isEarned) return Counted();

        Festival.exchange_claim_ad_count.Increase(itemData.item_id, 1);
        return PayExchange(gameData, itemData);
    });

    public static ClaimSeasonEventGift ClaimSeasonEventGift(OfferData? offerData, string location) => Operation(gameData =>
    {
        QLGameLog.LogEvent("Recieve_event_gift", ("location", location));
        return new ClaimSeasonEventGift { success = 1, data = Keep(offerData, gameData, $"season_gift_{location}") };
    });

    static BaseRewardResponse SellFestival(int count, int price, string location, Func<DBGameData, BaseRewardResponse> deliver) =>
        Operation(gameData =>
        {
            // Widened before multiplying: 100,000 pieces at 30,000 cost 3,000,000,000, which an
            // int cannot hold. The next line tests the factors, not the product, because -2 times
            // -50 would look like a valid cost of 100. A price of 0 passes.
            long cost = (long)count * price;
            if (count < 1 || price < 0) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
            if (LacksRuby<BaseRewardResponse>(gameData, cost, ErrorCode.EVENT_NOT_ENOUGH_RUBY) is { } refusal) return refusal;

            DBHelper.DecreaseRuby(gameData, cost, location);
            LogFestival(location, ("buy_count", count), ("token_price", price));
            return deliver(gameData);
        });

    /// <summary>
    /// Expects the caller to have checked the limits and taken the payment. The log names only the
    /// first item, or null for an empty row, while the grant covers the whole list.
    /// </summary>
    static BaseRewardResponse PayExchange(DBGameData gameData, DBSeasonEventShopItem itemData)
    {
        Festival.exchange_count.Increase(itemData.item_id, 1);
        var rewards = itemData.item_data.items;
        LogFestival(Exchange, ("item_code", itemData.item_id), ("reward_type", rewards.FirstOrDefault()?.item_type),
            ("amount", rewards.FirstOrDefault()?.amount));
        return Granted(
            ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rewards), gameData, Exchange, Details(("item_id", itemData.item_id)));
    }
}
