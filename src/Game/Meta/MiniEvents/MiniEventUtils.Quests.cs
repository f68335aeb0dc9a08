using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.MiniEvents;

// The quests of the day. Each event turns its own day; all of them count the same deeds.
public static partial class MiniEventUtils
{
    const int UsualQuests = 5;

    static readonly MiniEventType[] s_Avoided = [MiniEventType.Monopoly, MiniEventType.WhackAMole];

    /// <summary>Whether any running event has come to a new day.</summary>
    public static bool CheckNewDayMiniEvent() => Games.Any(type =>
        CheckMiniEventAvailable(type) && GetRecord(type)?.IsNewDay(DBHelper.GetCurrentMiniEventDay(type)) == true);

    /// <summary>Begins a day of a running event: settles the last one, marks it, refills its plays, and draws its quests.</summary>
    public static void RecordLoginMiniEvent(MiniEventType type, int day)
    {
        if (!CheckMiniEventAvailable(type) || GetRecord(type) is not { } record) return;

        OfflineLogic.Leave(GetPlace(type), MiniEventQuestBook.Of(type).TakePrizes());
        record.SetLogin(day, true);
        var ofFestival = SeasonEventUtils.GetRunningSeasonEventDailyQuestList();
        var ofOthers = GetMiniEventDailyQuestList(type);
        foreach (string difficulty in new[] { "easy", "hard" })
        {
            int count = DBHelper.GetConfigInt($"mini_event_daily_quest_{difficulty}_count", UsualQuests);
            DBHelper.InitListMiniEventDailyQuestModel(
                DBHelper.CurrentGameData, GetMiniEventNameCode(type), difficulty, count, ofFestival, ofOthers);
        }
        DBHelper.SaveGameData();
    }

    /// <summary>Adds to today's quests of every running event that count this.</summary>
    public static void RecordAddDailyQuestScore(MiniEventDailyQuestType quest_type, int add_point)
    {
        if (DBHelper.GetGameData() is { } gameData && AddToDailyQuests(gameData.data, quest_type, add_point)) DBHelper.SaveGameData();
    }

    /// <summary>The same on the given record; the caller saves.</summary>
    public static void RecordAddDailyQuestScore(DBGameData gameData, MiniEventDailyQuestType quest_type, int add_point) =>
        AddToDailyQuests(gameData.data, quest_type, add_point);

    /// <summary>
    /// What the dice board and the thieves ask for today, so that others can ask for something else; null without a player.
    /// </summary>
    /// <param name="exclusiveMiniEvent">The event that asks, whose own quests are left out.</param>
    public static List<string>? GetMiniEventDailyQuestList(MiniEventType? exclusiveMiniEvent = null)
    {
        if (DBHelper.GetGameData() is null) return null;

        var running = s_Avoided.Where(type => type != exclusiveMiniEvent
            && GameFeaturesUtils.IsUnlockedFeature(GetFeature(type)) && CheckMiniEventAvailable(type));
        return [.. running.SelectMany(VariablesOfToday).Distinct()];
    }

    /// <summary>Whether one of today's quests can be claimed, or the prize for all of them.</summary>
    public static bool CanClaimAnyQuest(MiniEventType type) => CheckMiniEventAvailable(type) && MiniEventQuestBook.Of(type).HasUnclaimed;

    static IEnumerable<string> VariablesOfToday(MiniEventType type)
    {
        var shown = GetRecord(type)?.GetShownQuests().ToList() ?? [];
        return DBHelper.GetListDBMiniEventDailyQuest(GetMiniEventNameCode(type))
            .Where(row => shown.Contains(row.questId)).Select(row => row.variable);
    }

    static bool AddToDailyQuests(DBUserProperty state, MiniEventDailyQuestType questType, int points)
    {
        if (points <= 0) return false;

        bool isCounted = false;
        string variable = questType.ToString();
        foreach (var type in Games)
        {
            string code = GetMiniEventNameCode(type);
            if (!CheckMiniEventAvailable(type) || !state.mini_event_data.TryGetValue(code, out var record)) continue;

            foreach (var row in DBHelper.GetListDBMiniEventDailyQuest(code))
            {
                if (row.variable != variable || !record.IsCounted(row.questId)) continue;

                isCounted = true;
                record.SetDailyQuest(row.questId, Amounts.Add(record.GetDailyQuestPoint(row.questId), points));
                LogTrackDailyAddScore(row, points, record.GetDailyQuestPoint(row.questId));
            }
        }
        return isCounted;
    }

    static void LogTrackDailyAddScore(DBMiniEventDailyQuest quest, int points, int reached) => QLGameLog.LogEvent(
        "mini_event_a_score", ("event_name", quest.mini_event_name_code), ("quest_type", quest.variable), ("score", points),
        ("current_score", reached));
}
