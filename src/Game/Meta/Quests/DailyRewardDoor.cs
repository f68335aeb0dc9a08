using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.Quests;

/// <summary>The gift of the day.</summary>
static class DailyRewardDoor
{
    public static HomeDoor Row => new(GameFeature.DailyReward, DoorPlace.More, "btnDailyReward")
    {
        Cell = 1,
        NeedsClock = true,
        Upkeep = () => DBHelper.IsNewDailyReward(),
        Badge = HomeDoor.When(DBHelper.HasDailyRewardUnclaimed),
        Pressed = () => LogDay(QLGameLogCode.daily_reward_click_home),
    };

    public static void LogDay(string eventName) => QLGameLog.LogEvent(eventName, ("day", DBHelper.GetCurrentDailyRewardDay()));
}
