using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Pets;

// What waits on the meadow and costs nothing.
public static partial class PetUtils
{
    public const string FreeChest = "PetChest1";

    /// <summary>Under it is stored when any offer of the meadow last opened unasked.</summary>
    public const string AnyOffer = "All_pet";

    const string FreeChestCounter = "daily_pet_free";

    /// <summary>The chests that the player may still open for nothing today.</summary>
    public static int GetFreeChestsLeft()
    {
        DailyAdUtils.CheckDailyAdTime();
        return DBHelper.GetConfigInt("cf_daily_free_pet_chest", 1) - DBHelper.State.daily_ads_counter.GetValueOrDefault(FreeChestCounter);
    }

    public static bool CheckNotiPetPass() => IsOpen && MonthlyCardUtils.CanClaimDailyReward(MonthlyCardUtils.PetPass);

    /// <summary>Whether the first chest opens for nothing, an ad or a key.</summary>
    public static bool CheckNotiFreeOrAdPetChest1() => IsOpen
        && (GetFreeChestsLeft() > 0 || DBHelper.GetShopByNameCode(FreeChest) is { } chest && ShopUtils.IsFreeToOpen(chest));

    public static bool CheckNotiPetWagonFreeOrAd() => IsOpen
        && DBHelper.GetShopByNameCode("PetMaterial1") is { } deal
        && ShopUtils.CallsToday(deal);

    internal static void CountFreeChest() => DBHelper.State.daily_ads_counter.Increase(FreeChestCounter, 1);

    static bool IsOpen => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Pet);
}
