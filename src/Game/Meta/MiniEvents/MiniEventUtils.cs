using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Knows which mini events run, and counts the player's deeds toward them.</summary>
public static class MiniEventUtils
{
    public static string GetMiniEventNameCode(MiniEventType type) => $"mini_event_{type}".ToLowerInvariant();

    public static bool CheckMiniEventAvailable(MiniEventType type) =>
        DBHelper.State.mini_event_time.TryGetValue(GetMiniEventNameCode(type), out var window)
        && MyTimeManager.Now - window.Start is var age && age >= TimeSpan.Zero && age <= window.Length;

    /// <summary>The variables of the quests that the running mini events show today.</summary>
    public static List<string> GetMiniEventDailyQuestList() => [];

    public static void RecordAddDailyQuestScore(MiniEventDailyQuestType type, int points) { }

    public static void RecordLoginMiniEvent(MiniEventType type, int day) { }
}
