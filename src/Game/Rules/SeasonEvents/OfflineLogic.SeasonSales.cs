using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What the festival sells for rubies, for its own coins, and for ads.
public static partial class OfflineLogic
{
    const string TokenSale = "buy_season_event_token", TicketSale = "buy_season_event_battle_ticket", Exchange = "season_event_exchange";

    public static BaseRewardResponse BuySeasonEventToken(int buyCount, int price) =>
        SellFestival(buyCount, price, TokenSale, gameData => Granted(new OfferData { season_event_token = buyCount }, gameData, TokenSale));

    /// <summary>Leaves exactly so many battles for today, whatever was left before.</summary>
    public static BaseRewardResponse BuySeasonEventBattleTicket(int buyCount, int price) =>
        SellFestival(buyCount, price, TicketSale, _ =>
        {
            Festival.today_play_battle = SeasonEventUtils.GetMaxDailyBattles() - buyCount;
            return Done<BaseRewardResponse>();
        });

    /// <summary>How often a row of the exchange can still be had in this festival.</summary>
    public static int ExchangesLeft(DBSeasonEventShopItem itemData) =>
        Math.Max(0, itemData.max_buy - DBHelper.GetSeasonEventExchangeCount(itemData.item_id));

    /// <summary>The ads that are still to be watched for a row; null when it is not, or no longer, to be had for ads.</summary>
    public static int? ExchangeAdsLeft(DBSeasonEventShopItem itemData)
    {
        int limit = itemData.item_data.ad_claim_count;
        if (ExchangesLeft(itemData) == 0) return null;
        if (limit >= 0 && DBHelper.GetSeasonEventExchangeClaimAdCount(itemData.item_id) >= limit) return null;
        return Math.Max(0, itemData.ads_require - DBHelper.GetSeasonEventExchangeWatchAdCount(itemData.item_id));
    }

    public static BaseRewardResponse ExchangeSeasonEventItem(DBSeasonEventShopItem itemData) => Operation(gameData =>
    {
        if (ExchangesLeft(itemData) == 0) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        if (Festival.season_event_coin < itemData.price) return Refuse<BaseRewardResponse>(ErrorCode.EVENT_NOT_ENOUGH_EVENT_COIN);

        DBHelper.DecreaseSeasonEventCoin(gameData, itemData.price, Exchange, Details(("item_id", itemData.item_id)));
        return PayExchange(gameData, itemData);
    });

    /// <summary>Counts ads that were watched, or skipped with so many tokens, toward a row; the last of them pays it.</summary>
    public static BaseRewardResponse ExchangeSeasonEventItemByAd(DBSeasonEventShopItem itemData, int ads = 1, int skipTokens = 0) =>
        Operation(gameData =>
        {
            if (ExchangeAdsLeft(itemData) is not { } needed || ads < Math.Min(1, needed) || gameData.data.skip_ads_token < skipTokens)
                return Refuse<BaseRewardResponse>(ErrorCode.NONE);

            if (skipTokens > 0) DBHelper.DecreaseSkipAdsToken(gameData, skipTokens, $"{Exchange}_ad");
            var season = Festival;
            if (ads < needed)
            {
                season.exchange_watch_ad_count.Increase(itemData.item_id, ads);
                return Done<BaseRewardResponse>();
            }
            season.exchange_watch_ad_count[itemData.item_id] = 0;
            season.exchange_claim_ad_count.Increase(itemData.item_id, 1);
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
            long cost = (long)count * price;
            if (count < 1 || price < 0) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
            if (LacksRuby<BaseRewardResponse>(gameData, cost, ErrorCode.EVENT_NOT_ENOUGH_RUBY) is { } refusal) return refusal;

            DBHelper.DecreaseRuby(gameData, cost, location);
            LogFestival(location, ("buy_count", count), ("token_price", price));
            return deliver(gameData);
        });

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
