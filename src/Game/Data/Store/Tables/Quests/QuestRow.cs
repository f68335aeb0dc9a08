namespace Gildrun.Data;

/// <summary>A quest that is complete when the points under <see cref="variable"/> reach <see cref="value"/>.</summary>
public abstract class QuestRow : ConfigRow
{
    public string questId = "";
    public string type = "";
    public List<ItemRewardDataConfig> rewards = [];
    public string variable = "";
    public int value;

    public override string getId() => questId;
}

/// <summary>A daily quest, or a chest on the daily bar.</summary>
[RefreshedAs("daily_quest")]
public sealed class DBDailyQuest : QuestRow;

/// <summary>A weekly quest, or a chest on the weekly bar.</summary>
[RefreshedAs("weekly_quest")]
public sealed class DBWeeklyQuest : QuestRow;

/// <summary>One link of a chain of achievements; a chain is the rows with the same variable.</summary>
[RefreshedAs("game_achievement")]
public sealed class DBGameAchievement : QuestRow;
