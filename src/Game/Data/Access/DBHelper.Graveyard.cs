/*
 * Reads the graveyard's rewards and shop offers, and clears its purchase counts once a day by a
 * day stamp.
 */
namespace Gildrun.Data;

public static partial class DBHelper
{
    const string GraveyardDay = "graveyard_active";

    public static List<DBGraveyardReward> GetListGraveyardRewardByCategory(string? category) =>
        All<DBGraveyardReward>(row => row.category == category);

    public static DBGraveyardReward? GetGraveyardRewardByIndex(string? category, int index) =>
        GetListGraveyardRewardByCategory(category).Find(row => row.index == index);

    public static List<DBShopItem> GetListGraveyardOffer() => GetListMiniEventOffer(MiniEventType.Graveyard);

    /// <summary>
    /// Shares its key with CheckNewDayGraveyard: stamping first on a new day makes that check
    /// answer false, and the counts stay uncleared.
    /// </summary>
    public static void SetGraveyardActiveDay() => StampToday(GraveyardDay);

    public static DateTime GetGraveyardActiveDay() => GetDayStamp(GraveyardDay, 5);

    /// <summary>Clears the purchase counts, once a day; true when it did.</summary>
    public static bool CheckNewDayGraveyard() => BeginNewDay(GraveyardDay, state => state.ResetGraveyardPurchaseCount());
}
