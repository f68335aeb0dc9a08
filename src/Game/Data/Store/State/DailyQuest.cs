namespace Gildrun.Data.Store.State;

/// <summary>Progress by variable: of today's quests, or of the achievements.</summary>
public sealed class DailyQuest
{
    public int daily_quest_token;
    public Dictionary<string, int> quests = [];
}
