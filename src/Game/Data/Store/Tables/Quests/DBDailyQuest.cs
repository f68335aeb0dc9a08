namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>A daily quest, or a chest on the daily bar.</summary>
[RefreshedAs("daily_quest")]
public sealed class DBDailyQuest : QuestRow;
