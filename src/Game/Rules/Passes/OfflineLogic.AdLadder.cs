using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The day's ladder of ad rewards.
public static partial class OfflineLogic
{
    public const string AdLadderPlace = "claim_ad_reward";

    /// <summary>Pays the rung that is next, for its rubies; where it has no price, the caller has shown the ad.</summary>
    public static BaseRewardResponse ClimbAdLadder(DBAdRewards rung) => Operation(gameData =>
    {
        var progress = gameData.data.GetAdRewards();
        int price = Math.Max(0, rung.data.price_ruby);
        if (progress.current_level != rung.goal) return Refuse<BaseRewardResponse>(ErrorCode.NONE);
        if (LacksRuby<BaseRewardResponse>(gameData, price) is { } refusal) return refusal;

        var details = price > 0
            ? Details(("item_id", rung.reward_id), ("item_level", rung.goal), ("price_ruby", price))
            : Details(("reward_id", rung.reward_id), ("reward_goal", rung.goal), ("price_ruby", 0));
        if (price > 0) DBHelper.DecreaseRuby(gameData, price, AdLadderPlace, details);
        else Deeds.Record(Deed.WatchAdsReward);

        progress.current_level++;
        QLGameLog.LogEvent(QLGameLogCode.ad_rewards_watch, ("reward_id", rung.reward_id));
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(AdRewardsManager.CloneListRewards(rung));
        return Granted(bundle, gameData, AdLadderPlace, details);
    });

    /// <summary>Opens the next chest, if the day's ads have reached its goal.</summary>
    public static BaseRewardResponse ClaimBigAdRewards() => Operation(gameData =>
    {
        var progress = gameData.data.GetAdRewards();
        if (AdRewardsManager.GetCurrentChest() is not { } chest || progress.ad_watched_today < chest.goal)
            return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        progress.current_level_big_reward = chest.reward_id + 1;
        var details = Details(("reward_id", chest.reward_id), ("reward_goal", chest.goal));
        return Granted(AdRewardsManager.GetBundle(chest), gameData, "claim_ad_reward_big", details);
    });
}
