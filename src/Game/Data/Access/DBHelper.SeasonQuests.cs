using Gildrun.Core;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static List<DBSeasonEventQuest> GetListQuest() => GetList<DBSeasonEventQuest>();

    public static DBSeasonEventQuest? GetDBSeasonEventQuestByType(string? eventCode, SeasonEventQuestType type) =>
        RowsOfEvent<DBSeasonEventQuest>(eventCode).Find(row => row.variable == type.ToString());

    public static bool IsClaimSeasonEventQuest(SeasonEventQuestType type, int point) => SeasonState.GetQuestClaimPoint(type) >= point;

    public static bool HasUnclaimedSeasonEventQuest() => GetListQuest().Exists(row =>
    {
        var type = Enums.Named<SeasonEventQuestType>(row.variable);
        return SeasonState.GetQuestPoint(type) - SeasonState.GetQuestClaimPoint(type) >= row.value;
    });

    /// <summary>No code stands for the running event.</summary>
    public static List<DBSeasonEventDailyQuest> GetListDBSeasonEventDailyQuest(string? eventCode = null)
    {
        if (string.IsNullOrEmpty(eventCode)) eventCode = RunningEventCode;
        return All<DBSeasonEventDailyQuest>(row => row.event_code == eventCode);
    }

    /// <summary>Empty for any event but the running one.</summary>
    public static List<DBSeasonEventDailyQuest> GetListDBSeasonEventDailyQuestByDifficult(string? eventCode, string difficulty) =>
        GetListDBSeasonEventDailyQuest().FindAll(row => row.difficult == difficulty && row.event_code == eventCode);

    public static DBSeasonEventDailyQuest? GetDBSeasonEventDailyQuestByNamecode(
        string? eventCode, string? questId, List<DBSeasonEventDailyQuest>? quests = null) =>
        (quests ?? GetListDBSeasonEventDailyQuest()).Find(row => row.questId == questId && row.event_code == eventCode);

    /// <summary>Today's quests, drawn first when there are none. Without a list, what the mini events ask today is avoided.</summary>
    public static List<SeasonEventDailyQuestModel> GetListSeasonEventDailyQuestModel(
        string eventCode, string difficulty, int count, List<string>? avoidedVariables = null)
    {
        var quests = DrawSeasonQuests(SeasonState, eventCode, difficulty, count, avoidedVariables);
        SaveGameData();
        return quests;
    }

    /// <summary>The same draw on the given record; the caller saves.</summary>
    public static void InitListSeasonEventDailyQuestModel(
        DBGameData gameData, string eventCode, string difficulty, int count, List<string>? avoidedVariables = null) =>
        DrawSeasonQuests(gameData.data.season_event_data, eventCode, difficulty, count, avoidedVariables);

    public static SeasonEventDailyQuestModel GetSeasonEventDailyQuestModelByNamecode(string eventCode, string questId)
    {
        var quest = new SeasonEventDailyQuestModel(eventCode, questId);
        if (quest.quest_type == SeasonEventDailyQuestType.Login) quest.point = 1;
        return quest;
    }

    /// <summary>A quest that is not shown today, to swap one for.</summary>
    public static (bool found, SeasonEventDailyQuestModel? quest) GetInactiveSeasonEventDailyQuestModel(
        string eventCode, string difficulty) =>
        DailyQuestDraw.Spare(SeasonState, difficulty, GetListDBSeasonEventDailyQuestByDifficult(eventCode, difficulty)) is { } questId
            ? (true, GetSeasonEventDailyQuestModelByNamecode(eventCode, questId))
            : (false, null);

    static List<SeasonEventDailyQuestModel> DrawSeasonQuests(
        SeasonEventData state, string eventCode, string difficulty, int count, List<string>? avoided)
    {
        var rows = GetListDBSeasonEventDailyQuestByDifficult(eventCode, difficulty);
        return DailyQuestDraw.Today(state, difficulty, rows, count, () => avoided ?? MiniEventUtils.GetMiniEventDailyQuestList() ?? [])
            .ConvertAll(questId => GetSeasonEventDailyQuestModelByNamecode(eventCode, questId));
    }
}
