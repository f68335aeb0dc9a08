using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>The tab of the achievements: one row for each chain, which moves on to the next link when it is claimed.</summary>
public sealed class GameAchievementPanel : QuestPanel
{
    protected override QuestBook Book => QuestBook.Achievements;

    protected override string Prefix => "game_achievement";

    protected override QuestRow InPlaceOf(QuestRow quest) => DBHelper.GetLowestGameAchievementByVariable(quest.variable) ?? quest;
}
