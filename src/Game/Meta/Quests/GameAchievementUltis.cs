using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>Counts the player's deeds toward the achievements.</summary>
public static class GameAchievementUltis
{
    public static void RecordAddGameAchievement(GameAchievementVariable variable, int points) { }

    public static void RecordSetGameAchievement(GameAchievementVariable variable, int points) { }

    public static void RecordLevelEquipment(int level) { }
}
