namespace Gildrun.Data;

/// <summary>A daily quest of a mini event.</summary>
[RefreshedAs("mini_event_daily_quest")]
public sealed class DBMiniEventDailyQuest : EventDailyQuestRow
{
    public string mini_event_name_code = "";

    public override string getId() => $"{mini_event_name_code}_{questId}";
}
