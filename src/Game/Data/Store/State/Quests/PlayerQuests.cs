namespace Gildrun.Data;

/// <summary>Progress by variable: of today's quests, or of the achievements.</summary>
public sealed class DailyQuest
{
    public int daily_quest_token;
    public Dictionary<string, int> quests = [];
}

/// <summary>The state of a daily quest.</summary>
public sealed class PlayerDailyQuestModel : ReclaimableQuestState;

/// <summary>This week's progress by variable.</summary>
public sealed class WeeklyQuest
{
    public int weekly_quest_token;
    public Dictionary<string, int> quests = [];
}

/// <summary>The state of a weekly quest.</summary>
public sealed class PlayerWeeklyQuestModel : ReclaimableQuestState;

/// <summary>The state of an achievement.</summary>
public sealed class PlayerGameAchievementModel : QuestState;
