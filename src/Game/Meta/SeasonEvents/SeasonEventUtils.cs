using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Knows the running season event, and counts the player's deeds toward it.</summary>
public static class SeasonEventUtils
{
    static SeasonEventConfigModel? s_Running;

    /// <summary>The event that the configuration holds, or null.</summary>
    public static SeasonEventConfigModel? GetSeasonEventConfigModel() => s_Running ??= DBHelper.GetSeasonEventInfo();

    /// <summary>Whether an event runs now, by the game's calendar alone.</summary>
    public static bool CheckSeasonEventAvailableWithoutInternet() =>
        GetSeasonEventConfigModel() is { } running && running._StartDate <= MyTimeManager.Now && MyTimeManager.Now <= running._EndDate;

    [OnReset]
    public static void ReloadSeasonEventData() => s_Running = null;

    public static void RecordAddDailyQuestScore(SeasonEventDailyQuestType type, int points) { }

    public static void RecordLoginSeasonEvent(int day) { }

    public static void RecordAddQuestScore(SeasonEventQuestType type, int points) { }

    public static bool IsBoughtX2SeasonEventToken() => false;
}
