/*
 * Supplies the shared chest panel with what differs for the week: the quest book, a prefix, the
 * token type and the seconds left.
 */
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The tab of the week's quests.</summary>
public sealed class WeeklyQuestPanel : QuestChestPanel
{
    protected override QuestBook Book => QuestBook.Weekly;

    protected override string Prefix => "weekly_quest";

    protected override CountType Token => CountType.WeeklyQuestToken;

    protected override double SecondsLeft() => DBHelper.GetWeeklyQuestTimeRemainInSeconds();
}
