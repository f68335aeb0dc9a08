using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>Counts the player's deeds toward the achievements.</summary>
public static class GameAchievementUltis
{
    const string FirstDay = "game_achivement_active";

    public static void RecordAddGameAchievement(GameAchievementVariable variable, int points) =>
        QuestBook.Achievements.Add(variable.ToString(), points);

    public static void RecordSetGameAchievement(GameAchievementVariable variable, int points) =>
        QuestBook.Achievements.Set(variable.ToString(), points);

    public static void RecordLevelEquipment(int level) => RaiseLevel(GameAchievementVariable.EquipmentLevel, level);

    public static void RecordLevelPet(int level) => RaiseLevel(GameAchievementVariable.PetLevel, level);

    public static void RecordAccLevel() => RaiseLevel(GameAchievementVariable.AccLevel, DBHelper.CurrentGameData.level);

    public static void RecordLoginGameAchievement()
    {
        var state = DBHelper.State;
        state.SetLogin(GetCurrentLoginGameAchievement(), true);
        RecordSetGameAchievement(GameAchievementVariable.Login, state.list_game_achievement_login.Count(day => day.Value));
    }

    /// <summary>Today's number, where the first day that was asked for is 1.</summary>
    public static int GetCurrentLoginGameAchievement()
    {
        if (DBHelper.GetUserProperty(FirstDay).Length == 0) DBHelper.StampToday(FirstDay);
        return (MyTimeManager.Now.Date - DBHelper.GetDayStamp(FirstDay, 0)).Days + 1;
    }

    static void RaiseLevel(GameAchievementVariable variable, int level) =>
        QuestBook.Achievements.Raise(variable.ToString(), Math.Max(1, level));
}
