/*
 * Decides whether an ad may make up for a shortage, from the kind of resource, the size of the gap
 * and the ads already watched. IsOffered joins the three tests, and CountAd raises the counter
 * that they read from DBHelper.State. The three graveyard kinds each have their own counter and
 * limit, while the other kinds share one of each.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Offers;

namespace Gildrun.Meta.Shop;

/// <summary>When an ad makes up for a missing material, and how often a day.</summary>
public static class ResourceAdUtils
{
    public const string Place = "watch_ad_get_resource";

    const int FewEnough = 10;

    public static bool ResourceCanWatchAd(RewardType type) => type
        is RewardType.hero_material or RewardType.material or RewardType.key or RewardType.rune or RewardType.pet_evolve_material
        or RewardType.graveyard_pickaxe or RewardType.graveyard_sword or RewardType.graveyard_TNT
        or RewardType.training_material or RewardType.training_special_material;

    /// <summary>An ad is for who lacks little: a small share of the price, or a few pieces.</summary>
    public static bool IsOffered(RewardType type, long held, int need)
    {
        // Past this line need is greater than held, so with nothing negative held the division
        // below has a divisor above zero.
        if (!ResourceCanWatchAd(type) || held >= need) return false;

        DailyAdUtils.CheckDailyAdTime();
        // At the fallback rate, 80 of 100 is near enough. 5 of 15 is only a third, but passes
        // because just 10 are missing.
        bool isNear = (float)held / need >= DBHelper.GetConfigFloat("resource_ad_goal_rate", 0.7f) || need - held <= FewEnough;
        return isNear && GetAdsLeft(type) > 0;
    }

    public static int GetMaxAdResource(RewardType type) => type switch
    {
        RewardType.graveyard_pickaxe => GameConfigManager.getInstance().CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_PICKAXE_DAILY_MAX,
        RewardType.graveyard_sword => GameConfigManager.getInstance().CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_SWORD_DAILY_MAX,
        RewardType.graveyard_TNT => GameConfigManager.getInstance().CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_TNT_DAILY_MAX,
        _ => DBHelper.GetConfigInt("max_watch_ad_enough_resource", 10),
    };

    /// <summary>
    /// A counter that was never raised has no entry and reads as 0.
    /// </summary>
    public static int GetAdWatchedCount(RewardType type) => DBHelper.State.daily_ads_counter.GetValueOrDefault(CounterOf(type));

    public static int GetAdsLeft(RewardType type) => GetMaxAdResource(type) - GetAdWatchedCount(type);

    internal static void CountAd(RewardType type) => DBHelper.State.daily_ads_counter[CounterOf(type)] = GetAdWatchedCount(type) + 1;

    /// <summary>
    /// The graveyard TNT, for example, is counted under "enough_resource_graveyard_tnt".
    /// </summary>
    static string CounterOf(RewardType type) => type is RewardType.graveyard_pickaxe or RewardType.graveyard_sword or RewardType.graveyard_TNT
        ? $"enough_resource_{type}".ToLowerInvariant()
        : "enough_resources";
}
