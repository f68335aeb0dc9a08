using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;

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

    /// <summary>Pays what was left in a week that is over.</summary>
    public static Leftover Settle() => Left(OfflineLogic.SettleWeeklyQuests());

    /// <summary>Pays what was left in a day that is over.</summary>
    public static Leftover SettleDay() => Left(OfflineLogic.SettleDailyQuests());

    static Leftover Left(BaseRewardResponse prizes) => new(prizes, Texts.Of("Home/door_dailymission"), Texts.Of("DailyQuest_Achie/week_over"));

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.WeeklyMission, DoorPlace.Behind, "btnQuest") { Open = () => PopupDailyQuest.Open(PopupDailyQuest.Tab.Weekly) },
        new(GameFeature.Achievement, DoorPlace.Behind, "btnQuest") { Open = () => PopupDailyQuest.Open(PopupDailyQuest.Tab.Achievement) },
    ];
}
