namespace Gildrun.Data.Store.State;

/// <summary>The state of a daily quest.</summary>
public sealed class PlayerDailyQuestModel : ReclaimableQuestState;
