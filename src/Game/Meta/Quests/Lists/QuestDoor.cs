using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Quests;

/// <summary>The day's quests, with the week's and the achievements behind them.</summary>
static class QuestDoor
{
    public static HomeDoor Row => new(GameFeature.DailyMission, DoorPlace.Left, "btnQuest")
    {
        Open = () => PopupDailyQuest.Open(),
        Upkeep = QuestDayUtils.CheckStatusFeature_DailyQuest,
        Badge = HomeDoor.When(DBHelper.HasQuestUnclaim),
    };

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.WeeklyMission, DoorPlace.Behind, "btnQuest") { Open = () => PopupDailyQuest.Open(PopupDailyQuest.Tab.Weekly) },
        new(GameFeature.Achievement, DoorPlace.Behind, "btnQuest") { Open = () => PopupDailyQuest.Open(PopupDailyQuest.Tab.Achievement) },
    ];
}
