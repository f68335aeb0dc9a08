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
