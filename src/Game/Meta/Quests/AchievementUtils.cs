using Gildrun.Data;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Quests;

/// <summary>Which achievements are met, and which have been claimed.</summary>
public static class AchievementUtils
{
    const int KeepsLowest = 2, NoLowestYet = 999;

    /// <summary>An id that names no row is never met.</summary>
    public static bool CheckAchievementSuccess(string achievementId)
    {
        if (DBHelper.GetAchievement(achievementId) is not { } row) return false;
        if (row.achieveId.StartsWith("World", StringComparison.Ordinal)) return UserData.GetDataInt(row.variable) >= row.value;

        int progress = UserData.GetDataInt(row.achieveId, row.rtype == KeepsLowest ? NoLowestYet : 0);
        return ShopOfferUtils.Compare(progress, row.value, row.comparison);
    }

    public static int GetAchievementComplete(string key) => UserData.GetDataInt($"{key}_rc");

    public static void SetAchievementComplete(string key) => UserData.SetDataInt($"{key}_rc", 1);
}
