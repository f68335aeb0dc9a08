/*
 * Works out levels, claims and prices of the pass from the player's points, the season's level
 * rows and marks in his user data. The rows must be ordered by rising token, since the current
 * level is the last one reached and the next is the first one not reached. A claim needs the
 * points, the track and a filled box, which IsEarned checks, and no earlier mark. OwnsTrack
 * accepts any stored purchase, while the IsPurchased methods accept only one of the running
 * season.
 */
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Quests;

// The levels, and what their three tracks pay and cost.
public static partial class BattlePassUtils
{
    /// <summary>
    /// Sorted by the enum's numbers. BPRewardItem pairs this list with its boxes by position, so a
    /// new or renumbered track shifts them.
    /// </summary>
    public static readonly IReadOnlyList<BPRewardType> Tracks = Enum.GetValues<BPRewardType>();

    /// <summary>
    /// The row's rewardId, not its place in the list; 1 when the season has no levels.
    /// </summary>
    public static int GetCurrentBPLevel() => GetCurrentReward(State.bp_token, State.bp_season)?.rewardId ?? 1;

    /// <summary>The highest level that so many tokens reach, or else the first.</summary>
    public static DBBattlePassReward? GetCurrentReward(int tokens, int season)
    {
        var levels = DBHelper.GetListBPReward(season);
        // If levels stood at 0, 10 and 25 tokens, 12 tokens would give the one at 10.
        return levels.FindLast(level => level.token <= tokens) ?? levels.FirstOrDefault();
    }

    /// <summary>The first level that so many tokens do not reach, or else the last.</summary>
    public static DBBattlePassReward? GetNextReward(int tokens, int season)
    {
        var levels = DBHelper.GetListBPReward(season);
        // With levels at 0, 10 and 25, 25 tokens find nothing higher and give the last row, the
        // same as GetCurrentReward. BPPoint sees equal start and goal and fills the bar.
        return levels.Find(level => level.token > tokens) ?? levels.LastOrDefault();
    }

    /// <summary>
    /// A season without levels gives 0, so IsFull is then true for any count from 0 up.
    /// </summary>
    public static int GetLastRewardPoint(int season) => DBHelper.GetListBPReward(season).LastOrDefault()?.token ?? 0;

    /// <summary>The player has reached the last level.</summary>
    public static bool IsFull => State.bp_token >= GetLastRewardPoint(State.bp_season);

    /// <summary>The rubies that the points up to <paramref name="tokenNext"/> cost.</summary>
    public static int GetSkipPrice(int tokenNext) =>
        (int)(Math.Max(0, tokenNext - State.bp_token) * DBHelper.GetConfigFloat("bp_pass_pride", 4));

    /// <summary>
    /// Every type but Premium2 gets the first premium price, Normal included.
    /// </summary>
    public static Price GetPremiumPrice(BPRewardType type) => type == BPRewardType.Premium2
        ? Price.Money("battle_pass_premium2", (decimal)DBHelper.GetConfigFloat("bp2_usd_price", 19.99f))
        : Price.Money("battle_pass_premium", (decimal)DBHelper.GetConfigFloat("bp_usd_price", 4.99f));

    public static bool IsPurchasedBP() => IsThisSeason(State.bp_purchase);

    public static bool IsPurchasedBP2() => IsThisSeason(State.bp_purchase2);

    public static bool CanPurchase(BPRewardType type) => IsCurrent && !(type == BPRewardType.Premium2 ? IsPurchasedBP2() : IsPurchasedBP());

    /// <summary>Whether a track pays in the player's own season, which may have ended.</summary>
    public static bool OwnsTrack(BPRewardType type) => type switch
    {
        BPRewardType.Premium => !string.IsNullOrEmpty(State.bp_purchase),
        BPRewardType.Premium2 => !string.IsNullOrEmpty(State.bp_purchase2),
        _ => true,
    };

    /// <summary>
    /// A row without data has no box for the second premium track.
    /// </summary>
    public static List<ItemRewardDataConfig>? GetBox(DBBattlePassReward level, BPRewardType type) => type switch
    {
        BPRewardType.Normal => level.box_normal,
        BPRewardType.Premium => level.box_bp,
        BPRewardType.Premium2 => level.data?.box_bp2,
        _ => null,
    };

    public static bool OnEnableReward(DBBattlePassReward level) => State.bp_token >= level.token;

    public static bool CanClaim(DBBattlePassReward level, BPRewardType type) => IsEarned(level, type) && !IsClaim(level, type);

    public static bool CanReClaim(DBBattlePassReward level, BPRewardType type) => IsEarned(level, type) && !IsReClaim(level, type);

    /// <summary>It has been claimed, and an ad would bring it once more.</summary>
    public static bool OffersReClaim(DBBattlePassReward level, BPRewardType type) =>
        level.data is { allow_reclaim: > 0 } && GameConfigManager.getInstance().CF_BP_RECLAIM_AD
        && IsClaim(level, type) && CanReClaim(level, type);

    /// <summary>
    /// First and second claims have separate marks, so taking the second leaves this one as it is.
    /// </summary>
    public static bool IsClaim(DBBattlePassReward level, BPRewardType type) => UserData.GetDataInt(MarkOf("bpr", level, type)) > 0;

    public static bool IsReClaim(DBBattlePassReward level, BPRewardType type) => UserData.GetDataInt(MarkOf("bpra", level, type)) > 0;

    /// <summary>0 removes the mark.</summary>
    public static void SetClaim(DBBattlePassReward level, BPRewardType type, int value) => SetMark(MarkOf("bpr", level, type), value);

    /// <inheritdoc cref="SetClaim"/>
    public static void SetReClaim(DBBattlePassReward level, BPRewardType type, int value) => SetMark(MarkOf("bpra", level, type), value);

    public static bool HasPendingReward(int season) => CountPendingRewards(season) > 0;

    /// <summary>
    /// Counts boxes, not levels: a level with two tracks left to claim adds 2.
    /// </summary>
    public static int CountPendingRewards(int season) =>
        DBHelper.GetListBPReward(season).Sum(level => Tracks.Count(type => CanClaim(level, type)));

    public static bool OffersAnyReClaim(int season) =>
        DBHelper.GetListBPReward(season).Exists(level => Tracks.Any(type => OffersReClaim(level, type)));

    /// <summary>
    /// The keys carry no season, so without this a level would look claimed because the same
    /// rewardId was claimed in an earlier season.
    /// </summary>
    public static void ResetBPReward(int season)
    {
        foreach (var level in DBHelper.GetListBPReward(season))
            foreach (var type in Tracks) SetClaim(level, type, 0);
    }

    /// <summary>
    /// The list pattern asks for at least one reward; a null or empty box can never be claimed and
    /// never counts as pending.
    /// </summary>
    static bool IsEarned(DBBattlePassReward level, BPRewardType type) =>
        OnEnableReward(level) && OwnsTrack(type) && GetBox(level, type) is [_, ..];

    /// <summary>
    /// The purchase must equal the key of the season that runs now. One from an ended season fails
    /// here, though OwnsTrack still lets its rewards be claimed.
    /// </summary>
    static bool IsThisSeason(string? purchase) => !string.IsNullOrEmpty(purchase) && purchase == GetCurrentBPTaskFrame(Season);

    /// <summary>
    /// Level 7 on the track numbered 2 gives bpr_7_2. The enum's number is part of the saved key,
    /// so renumbering a track would detach its marks.
    /// </summary>
    static string MarkOf(string kind, DBBattlePassReward level, BPRewardType type) => $"{kind}_{level.rewardId}_{(int)type}";

    static void SetMark(string key, int value)
    {
        // BeginSeason finds the old pass's marks by the keys that vanish during the reset; a
        // stored 0 would keep its key and lose that mark.
        if (value == 0) UserData.ClearKey(key);
        else UserData.SetDataInt(key, value);
    }
}
