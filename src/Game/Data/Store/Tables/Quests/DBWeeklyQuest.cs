namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>A weekly quest, or a chest on the weekly bar.</summary>
[RefreshedAs("weekly_quest")]
public sealed class DBWeeklyQuest : QuestRow;
