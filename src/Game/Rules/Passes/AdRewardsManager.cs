using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>The day's ladder of ad rewards and its chests, with amounts that have grown with the player's best chapter.</summary>
public static class AdRewardsManager
{
    public static DataAdRewards Progress => DBHelper.State.GetAdRewards();

    public static List<DBAdRewards> GetDBAdRewards() => DBHelper.GetList<DBAdRewards>();

    public static List<DBAdRewardsBig> GetDBAdRewardsBig() => DBHelper.GetList<DBAdRewardsBig>();

    /// <summary>The chest that opens next; null when the day's are all taken.</summary>
    public static DBAdRewardsBig? GetCurrentChest() =>
        GetDBAdRewardsBig().Find(row => row.reward_id == Math.Max(1, Progress.current_level_big_reward));

    /// <summary>The chests that the day's ads have reached, and that are not taken.</summary>
    public static IEnumerable<DBAdRewardsBig> GetChestsLeft() => GetDBAdRewardsBig()
        .Where(chest => chest.reward_id >= Progress.current_level_big_reward && chest.goal <= Progress.ad_watched_today);

    public static bool IsChestReady() => GetCurrentChest() is { } chest && Progress.ad_watched_today >= chest.goal;

    /// <summary>Whether the day's ladder has a rung left.</summary>
    public static bool CanShowAdRewardsNoti() => GetDBAdRewards().Count >= Progress.current_level;

    public static int CalcBonusRewards(DBAdRewards row) =>
        row.rewards is [var first, ..] ? CalcBonusRewards(row.data.bonus_by_chapter, first.amount) : 1;

    // In decimals, or a tenth of a hundred would be rounded down to nine.
    public static int CalcBonusRewards(float bonusByChapter, int amount) =>
        Math.Max(1, int.CreateSaturating(amount * (1 + decimal.CreateSaturating(bonusByChapter) * (UserData.GetBestWorld() - 1))));

    /// <summary>What a rung pays: every entry as often as the first.</summary>
    public static List<ItemRewardDataConfig> CloneListRewards(DBAdRewards row) =>
        row.rewards.ConvertAll(reward => WithAmount(reward, CalcBonusRewards(row)));

    public static List<ItemRewardDataConfig> CloneListRewards(DBAdRewardsBig row) =>
        row.rewards.ConvertAll(reward => WithAmount(reward, CalcBonusRewards(Math.Max(0, row.data.bonus_by_chapter), reward.amount)));

    public static OfferData GetBundle(DBAdRewardsBig row) => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(CloneListRewards(row));

    static ItemRewardDataConfig WithAmount(ItemRewardDataConfig reward, int amount)
    {
        var copy = reward.Clone();
        copy.amount = amount;
        copy.Normalize();
        return copy;
    }
}
