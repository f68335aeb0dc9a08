using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>Which achievements have been claimed.</summary>
public static class AchievementUtils
{
    public static int GetAchievementComplete(string key) => UserData.GetDataInt($"{key}_rc");

    public static void SetAchievementComplete(string key) => UserData.SetDataInt($"{key}_rc", 1);
}
