namespace Gildrun.Data;

/// <summary>A mini event's daily quest, and how far the player has come with it.</summary>
public sealed class MiniEventDailyQuestModel
{
    public string namecode = "";
    public MiniEventDailyQuestType quest_type;
    public int point;
    public int goal;
    public bool is_claimed;
}
