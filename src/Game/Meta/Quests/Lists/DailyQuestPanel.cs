using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The tab of the day's quests.</summary>
public sealed class DailyQuestPanel : QuestChestPanel
{
    protected override QuestBook Book => QuestBook.Daily;

    protected override string Prefix => "daily_quest";

    protected override CountType Token => CountType.DailyQuestToken;

    protected override double SecondsLeft() => DBHelper.GetDailyQuestTimeRemainInSeconds();
}
