namespace Gildrun.Data.Store.State;

/// <summary>The state of an achievement.</summary>
public sealed class PlayerGameAchievementModel : QuestState;
