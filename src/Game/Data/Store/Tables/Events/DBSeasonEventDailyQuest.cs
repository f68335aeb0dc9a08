namespace Gildrun.Data;

/// <summary>A daily quest of a season event.</summary>
[RefreshedAs("season_event_daily_quest")]
public sealed class DBSeasonEventDailyQuest : EventDailyQuestRow
{
    public string event_code = "";

    public override string getId() => $"{event_code}_{questId}";
}
