namespace Gildrun.Data;

/// <summary>A daily quest of a season event or a mini event.</summary>
public abstract class EventDailyQuestRow : ConfigRow
{
    public string questId = "";

    /// <summary>"easy", "hard" or "special".</summary>
    public string difficult = "";

    public string variable = "";
    public int value;
    public List<ItemRewardDataConfig> rewards = [];
}
