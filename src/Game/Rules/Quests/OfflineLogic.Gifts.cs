using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Net;

namespace Gildrun.Rules;

// The login calendar with its chests, and the week's gift.
public static partial class OfflineLogic
{
    /// <param name="day">Counted from the player's first day. It must be of this week, whose marks it shares.</param>
    public static ClaimDailyRewardResponse ClaimDailyReward(int day) => Operation(gameData =>
    {
        bool isDue = day >= DBHelper.GetDailyRewardWeekStart() && day <= DBHelper.GetCurrentDailyRewardDay();
        if (!isDue || DBHelper.IsDailyRewardClaimed(day) || DBHelper.GetDBDailyRewardByDay(day) is not { } row)
            return Refuse<ClaimDailyRewardResponse>(ErrorCode.NONE);

        gameData.data.SetDailyReward(DBHelper.GetDailyRewardDayInWeek(day), true);
        return new() { success = 1, data = KeepGift(gameData, row, "daily_reward_claim_daily", day) };
    });

    public static ClaimDailyRewardChestResponse ClaimDailyRewardChest(int day) => Operation(gameData =>
    {
        bool isDue = day >= 1 && day <= DBHelper.GetCurrentDailyRewardDay();
        if (!isDue || DBHelper.IsDailyRewardChestClaimed(day) || DBHelper.GetDBDailyRewardChestByDay(day) is not { } row)
            return Refuse<ClaimDailyRewardChestResponse>(ErrorCode.NONE);

        gameData.data.SetDailyRewardChest(day, true);
        return new() { success = 1, data = KeepGift(gameData, row, "daily_reward_claim_chest", day) };
    });

    /// <summary>Pays the days and chests that were earned, and that the calendar has turned over before they were claimed.</summary>
    public static BaseRewardResponse SettleDailyRewards() => WhenDue(gameData =>
    {
        var days = gameData.data.daily_rewards_left;
        var chests = DBHelper.GetDailyRewardChestsLeft();
        if (days.Count + chests.Count == 0) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        var owed = new OfferData();
        IEnumerable<DBDailyGift?> gifts =
            [.. days.Select(DBHelper.GetDBDailyRewardByDay), .. chests.Select(DBHelper.GetDBDailyRewardChestByDay)];
        foreach (var gift in gifts) owed.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(gift?.rewards));
        days.Clear();
        chests.ForEach(day => gameData.data.SetDailyRewardChest(day, true));
        return Granted(owed, gameData, "daily_reward_end");
    });

    /// <summary>Pays the gifts that were left in a week that is over.</summary>
    public static BaseRewardResponse SettleWeeklyGifts() => PayLeft(
        state => state.weekly_gifts_left,
        day => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(WeeklyGiftUtils.Gifts.Find(gift => gift.day == day)?.rewards),
        "weekly_gift_end");

    /// <param name="x2">The ad that doubles it has been watched.</param>
    public static ClaimDailyGiftResponse ClaimDailyGift(DBDailyGift dailyGift, bool x2) => Operation(gameData =>
    {
        if (WeeklyGiftUtils.Waiting?.day != dailyGift.day) return Refuse<ClaimDailyGiftResponse>(ErrorCode.NONE);

        WeeklyGiftUtils.SetCheck(dailyGift.day);
        return new() { success = 1, data = KeepGift(gameData, dailyGift, "weekly_gift", dailyGift.day, times: x2 ? 2 : 1) };
    });

    static BaseRewardData? KeepGift(DBGameData gameData, DBDailyGift gift, string location, int day, int times = 1)
    {
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(gift.rewards);
        bundle.Multiple(times);
        return Keep(bundle, gameData, location, Details(("day", day)));
    }
}
