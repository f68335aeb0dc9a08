/*
 * Answers what each rung of the fund pays on each track, and records purchases and claims. Both
 * records live in the player's data: bought tracks by their name, and claim flags by the rung's
 * fundId. CanClaim and CanReClaim share IsOpen and differ in the flag they read. SetClaim and
 * SetReClaim check nothing, so a caller must ask first.
 */
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Offers;

/// <summary>What the player owns of the growth fund, and what he may take from it.</summary>
public static class GrowthFundUtils
{
    const float UsualPrice1 = 4.99f, UsualPrice2 = 19.99f;

    /// <summary>
    /// In the order of the enum's values. A rung's boxes are paired with it by position, so a new
    /// or moved value shifts which box shows which track.
    /// </summary>
    public static readonly GrowthFundType[] Tracks = Enum.GetValues<GrowthFundType>();

    public static bool IsPurchasedGF(GrowthFundType type) =>
        type == GrowthFundType.Free || DBHelper.State.growth_fund_purchase.GetValueOrDefault($"{type}");

    /// <summary>A fund that is bought stays bought. Whoever passes the game data saves it.</summary>
    public static void SetPurchaseGF(GrowthFundType type, bool isPurchased, DBGameData? gameData = null)
    {
        if (IsPurchasedGF(type)) return;

        (gameData?.data ?? DBHelper.State).growth_fund_purchase[$"{type}"] = isPurchased;
        if (gameData is null) DBHelper.SaveGameData();
    }

    public static string GetGrowthFundIapId(GrowthFundType type) => type switch
    {
        GrowthFundType.Fund1 => OfflineLogic.GF_IAP_1,
        GrowthFundType.Fund2 => OfflineLogic.GF_IAP_2,
        _ => "",
    };

    /// <summary>In dollars.</summary>
    public static float GetPrice(GrowthFundType type) =>
        DBHelper.GetConfigFloat($"{GetGrowthFundIapId(type)}_price", type == GrowthFundType.Fund2 ? UsualPrice2 : UsualPrice1);

    /// <summary>Empty where the rung has no such track.</summary>
    public static List<ItemRewardDataConfig> GetRewards(DBGrowthFund row, GrowthFundType type) => type switch
    {
        GrowthFundType.Free => row.reward_free,
        GrowthFundType.Fund1 => row.reward_fund1,
        _ => row.reward_fund2,
    };

    public static bool IsClaim(DBGrowthFund row, GrowthFundType type) => Find(row) is { } item && Claimed(item, type);

    public static bool IsReClaim(DBGrowthFund row, GrowthFundType type) => Find(row) is { } item && ReClaimed(item, type);

    /// <summary>The caller saves.</summary>
    public static void SetClaim(DBGrowthFund row, GrowthFundType type) => Claimed(FindOrAdd(row), type) = true;

    /// <summary>The caller saves.</summary>
    public static void SetReClaim(DBGrowthFund row, GrowthFundType type) => ReClaimed(FindOrAdd(row), type) = true;

    /// <summary>
    /// CanGetGrowthFund stops at the first rung that fails this, so it counts on rows of rising
    /// level: with rungs at 5, 10 and 20, a player of level 12 has the first two examined.
    /// </summary>
    public static bool OnEnableReward(DBGrowthFund row) => DBHelper.CurrentGameData.level >= row.level;

    public static bool CanClaim(DBGrowthFund row, GrowthFundType type) => IsOpen(row, type) && !IsClaim(row, type);

    /// <summary>
    /// True even before the first claim is taken; GrowthFundReward.PaysAgain adds that condition.
    /// </summary>
    public static bool CanReClaim(DBGrowthFund row, GrowthFundType type) => IsOpen(row, type) && !IsReClaim(row, type);

    /// <summary>Whether a rung waits to be claimed; a second helping for an ad does not count.</summary>
    public static bool CanGetGrowthFund() =>
        DBHelper.GetListDBGrowthFund().TakeWhile(OnEnableReward).Any(row => Tracks.Any(type => CanClaim(row, type)));

    public static bool ShouldShowGrowthNoti() => CanGetGrowthFund();

    /// <summary>
    /// An empty reward list keeps a track shut on that rung, even when it is bought and the level
    /// is reached.
    /// </summary>
    static bool IsOpen(DBGrowthFund row, GrowthFundType type) =>
        OnEnableReward(row) && GetRewards(row, type).Count > 0 && IsPurchasedGF(type);

    /// <summary>
    /// Null until something is claimed on the rung, which callers read as unclaimed, so that asking
    /// does not create a record.
    /// </summary>
    static GrowthFundItem? Find(DBGrowthFund row) => DBHelper.State.growth_fund_items.GetValueOrDefault(row.fundId);

    /// <summary>
    /// A new record enters the player's data at once, so a flag set through it is kept there.
    /// </summary>
    static GrowthFundItem FindOrAdd(DBGrowthFund row) =>
        Find(row) ?? (DBHelper.State.growth_fund_items[row.fundId] = new GrowthFundItem { growthId = row.fundId });

    /// <summary>
    /// Returns the field itself and not its value, so one choice of track serves both reading and
    /// setting, as in Claimed(item, type) = true. Any track but Free and Fund1 falls to the second
    /// fund.
    /// </summary>
    static ref bool Claimed(GrowthFundItem item, GrowthFundType type)
    {
        if (type == GrowthFundType.Free) return ref item.free_claim;
        return ref type == GrowthFundType.Fund1 ? ref item.fund1_claim : ref item.fund2_claim;
    }

    /// <summary>
    /// Second claims have flags of their own, so taking one leaves the first claim's flag as it is.
    /// </summary>
    static ref bool ReClaimed(GrowthFundItem item, GrowthFundType type)
    {
        if (type == GrowthFundType.Free) return ref item.free_reclaim;
        return ref type == GrowthFundType.Fund1 ? ref item.fund1_reclaim : ref item.fund2_reclaim;
    }
}
