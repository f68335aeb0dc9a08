using Gildrun.Data;
using Gildrun.Meta.Home;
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

    public static void LogDay(string eventName) => QLGameLog.LogEvent(eventName, ("day", DBHelper.GetCurrentDailyRewardDay()));
}
