namespace Gildrun.Data.Store.State;

/// <summary>This week's progress by variable.</summary>
public sealed class WeeklyQuest
{
    public int weekly_quest_token;
    public Dictionary<string, int> quests = [];
}
