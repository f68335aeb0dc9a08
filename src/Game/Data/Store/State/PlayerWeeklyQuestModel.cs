namespace Gildrun.Data.Store.State;

/// <summary>The state of a weekly quest.</summary>
public sealed class PlayerWeeklyQuestModel : ReclaimableQuestState;
