namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>One link of a chain of achievements; a chain is the rows with the same variable.</summary>
[RefreshedAs("game_achievement")]
public sealed class DBGameAchievement : QuestRow;
