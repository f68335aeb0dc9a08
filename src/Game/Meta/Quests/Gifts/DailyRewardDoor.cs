using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Quests;

/// <summary>The login calendar, and the week's gift behind it.</summary>
static class DailyRewardDoor
{
    public static HomeDoor Row => new(GameFeature.DailyReward, DoorPlace.More, "btnDailyReward")
    {
        Cell = 1,
        Open = () => PopupDailyReward.Open(),
        Upkeep = CheckStatusFeature_DailyReward,
        Badge = HomeDoor.When(() => DBHelper.HasDailyRewardUnclaimed() || WeeklyGiftUtils.Waiting is not null),
        Pressed = () => LogDay(QLGameLogCode.daily_reward_click_home),
    };

    public static void CheckStatusFeature_DailyReward()
    {
        DBHelper.IsNewDailyReward();
        WeeklyGiftUtils.CheckNewDay();
    }

    /// <summary>Pays the gifts of past days that can be claimed no more.</summary>
    public static Leftover[] Settle() =>
    [
        new(OfflineLogic.SettleDailyRewards(), Texts.Of("DailyReward/daily_reward_title"), Texts.Of("DailyReward/left_gifts")),
        new(OfflineLogic.SettleWeeklyGifts(), Texts.Of("DailyReward/weekly_gift_title"), Texts.Of("DailyReward/left_gifts")),
    ];

    public static void LogDay(string eventName) => QLGameLog.LogEvent(eventName, ("day", DBHelper.GetCurrentDailyRewardDay()));
}
