/*
 * Decides whether a place owes a bonus, asks the player to watch an ad for it, and grants it.
 * CheckReward yields the offer, AskWatchAdReward shows it, and CheckGetAdReward requests and
 * presents the reward. Two counters per place are kept in the player's preferences: occasions,
 * which set the rhythm, and granted bonuses, which are held against max_time.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>A share of what was just earned, once more for an ad.</summary>
public static class WatchAdRewardUtils
{
    public const string WATCH_AD_REWARD_SHOP_LOCATION = "shop", WATCH_AD_REWARD_DAILY_MISSION = "daily_mission";
    public const string WATCH_AD_REWARD_ASSIGNMENT = "assignment", WATCH_AD_REWARD_CAMPAIGN = "campaign";
    public const string WATCH_AD_REWARD_CHALLENGE = "challenge", WATCH_AD_REWARD_SURVIVAL = "survival";
    public const string WATCH_AD_REWARD_STRIKE = "strike", WATCH_AD_REWARD_ARENA = "arena";

    const string OccasionsKey = "watch_ads_count_";

    /// <summary>The bonus, or null when none is due. Each call counts as one occasion of the place's cycle.</summary>
    public static OfferData? CheckReward(string location, long gold, long ruby)
    {
        if (DBHelper.GetWatchAdReward(location) is not { enable: true, data: var rule } row) return null;

        // The occasion is counted before the limit and level are checked, so the cycle moves on
        // even when those refuse. A place without an enabled rule counts nothing.
        int occasion = CountUp(OccasionsKey + row.location);
        if (GamePlayerPrefs.GetInt(GamePlayerPrefs.PREF_WATCH_ADS_COUNT + row.location) >= rule.max_time) return null;
        // The count starts at zero, so a cycle of 3 lets occasions 0, 3 and 6 through. A cycle of
        // zero or less lets all through.
        if (DBHelper.CurrentGameData.level < row.level || rule.cycle > 0 && occasion % rule.cycle > 0) return null;

        // Say min_require is 100, min_gold 50 and the share 0.1. Then 99 gold earns nothing, and
        // 200 earns 50, because its share of 20 is below the minimum. Rubies have no minimum: 15
        // give 2, rounded up.
        var bonus = new OfferData
        {
            gold = gold < rule.min_require ? 0 : Math.Max(rule.min_gold, Share(gold, rule.gold_percent)),
            ruby = Share(ruby, rule.ruby_percent),
        };
        return bonus.gold > 0 || bonus.ruby > 0 ? bonus : null;
    }

    /// <param name="onFinish">Told once, when all is over, whether the bonus was granted.</param>
    public static void AskWatchAdReward(string location, OfferData offer, Action<bool>? onFinish = null)
    {
        QLGameLog.LogAskWatchAdReward(location, offer);
        PopupWatchAdReward.getInstance().Show(location, offer, watched =>
        {
            if (watched) QLGameLog.LogAskWatchAdOk(location, offer);
            else QLGameLog.LogAskWatchAdCancel(location, offer);
            Finish(watched).Forget("Paying the bonus for an ad");
        });

        async Task Finish(bool watched)
        {
            // Without a watched ad no request is made, and the caller hears false.
            bool isGranted = watched && await CheckGetAdReward(location, offer);
            onFinish?.Invoke(isGranted);
        }
    }

    /// <summary>Grants and shows the bonus, and answers whether that went well.</summary>
    public static async Task<bool> CheckGetAdReward(string location, OfferData offer)
    {
        var (_, _, answer) = await APIService.Awaited<WatchAdRewardResponse>(told => APIHelper.WatchAdReward(location, offer, told));
        // Logging and counting hang on the claim's change callback, so a missing answer uses up
        // none of the place's bonuses.
        return answer is not null && await Claiming.Show(answer, changed: () =>
        {
            QLGameLog.LogWatchAdReward(location, offer);
            IncreaseWatchCount(location);
        });
    }

    /// <summary>
    /// The key is built from the row's own location, as in CheckReward, or both would count under
    /// different names. Without a row the given name serves.
    /// </summary>
    public static void IncreaseWatchCount(string location) =>
        CountUp(GamePlayerPrefs.PREF_WATCH_ADS_COUNT + (DBHelper.GetWatchAdReward(location)?.location ?? location));

    /// <summary>
    /// Decimal keeps the rounding up honest: a tenth of 10 is exactly 1, whereas the float widened
    /// to double lies slightly above 0.1 and would give 2. Results beyond int stop at its limits.
    /// </summary>
    static int Share(long amount, float share) => int.CreateSaturating(Math.Ceiling(amount * (decimal)share));

    /// <summary>Answers the count as it was.</summary>
    static int CountUp(string key)
    {
        int count = GamePlayerPrefs.GetInt(key);
        GamePlayerPrefs.SetInt(key, count + 1);
        return count;
    }
}
