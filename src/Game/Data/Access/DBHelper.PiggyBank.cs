/*
 * Runs a bank that fills level by level: finished rounds add points, a full level can be bought,
 * and the purchase opens the next. The stored level, counted from 0, is the index both of the goal
 * and of the shop item in the PiggyBank category, so the two lists must keep the same order.
 * CheckPiggyBankPurchase compares the level with the shop's buy count and moves on through
 * StartPiggyLevel, which also empties the points.
 */
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Data;

public static partial class DBHelper
{
    /// <summary>
    /// Both the shop category and the start of the gacha box names: level 2 reads its ruby from
    /// "PiggyBank2".
    /// </summary>
    const string PiggyBank = "PiggyBank";

    /// <summary>Whether there is a bank to fill or to buy; none follows the last.</summary>
    public static bool HasPiggyBank() =>
        PiggyGoal() is not null && GetListShopItemsByCategory(PiggyBank) is [.., var last] && GetShopBuy(last.name_code) == 0;

    /// <summary>One point for a finished round, until the level is full.</summary>
    public static void AddPiggybankPoint()
    {
        var state = State;
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.PiggyBank) || PiggyGoal() is not { } goal || state.piggy_bank_point >= goal)
            return;

        int level = state.piggy_bank_level;
        // The point is added before the comparison, so the time is noted on the point that fills
        // the bank: with a goal of 10, on the step from 9. The test above turns later rounds away,
        // so the time is not moved.
        if (++state.piggy_bank_point == goal) SetPiggyBankFullTime(MyTimeManager.Now);
        SaveGameData();
        Report(QLGameLogCode.piggy_add_score, null, ("level", level), ("progress", GetCurrentPiggyBankReward()),
            ("min", GetPiggyBankReward(level)), ("max", GetPiggyBankReward(level + 1)), ("score", 1));
    }

    /// <summary>The ruby in the bank when it enters that level.</summary>
    public static int GetPiggyBankReward(int level) => level <= 0 ? 0 : GetListGachaBox($"{PiggyBank}{level}").FirstOrDefault()?.min ?? 0;

    public static int GetCurrentPiggyBankReward()
    {
        // A level past the last goal has none and gives 0. The goal must be above 0 because it
        // divides below.
        if (PiggyGoal() is not (> 0 and var goal)) return 0;

        int from = GetPiggyBankReward(State.piggy_bank_level);
        int to = GetPiggyBankReward(State.piggy_bank_level + 1);
        // Multiplies before it divides, as whole numbers would lose the share otherwise. From 100
        // to 200 with 3 of 8 points: 300 / 8 is 37, so 137.
        return from + (to - from) * State.piggy_bank_point / goal;
    }

    public static bool CanGetPiggyBank()
    {
        // Settles a purchase first, so that a level already bought is not offered again. This can
        // change and save the record.
        CheckPiggyBankPurchase();
        return HasPiggyBank() && State.piggy_bank_point == PiggyGoal();
    }

    public static void CheckPiggyBankPurchase()
    {
        var item = GetListShopItemsByCategory(PiggyBank).ElementAtOrDefault(State.piggy_bank_level);
        // Moves on by one level at most in a call.
        if (item is not null && GetShopBuy(item.name_code) > 0) UpgradePiggyBank();
    }

    public static void UpgradePiggyBank()
    {
        int next = State.piggy_bank_level + 1;
        // After the last item the level stays where it is, and HasPiggyBank reports the end from
        // that item's buy count.
        if (next < GetListShopItemsByCategory(PiggyBank).Count) StartPiggyLevel(next);
    }

    public static void ResetPiggyBank()
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.PiggyBank)) return;

        // The buy counts must be cleared as well, or the next purchase check would find the first
        // item bought and leave level 0 at once.
        foreach (var item in GetListShopItemsByCategory(PiggyBank)) SetShopBuy(item.name_code, 0);
        StartPiggyLevel(0);
    }

    public static void SetPiggyBankFullTime(DateTime time)
    {
        State.piggy_bank_full_time = time;
        SaveGameData();
    }

    public static DateTime GetPiggyBankFullTime() => State.piggy_bank_full_time;

    public static double GetPiggyBankFullDuration() => SecondsSince(GetPiggyBankFullTime());

    /// <summary>The seconds for which a full bank stays on offer.</summary>
    public static int GetPiggyBankMaxTimeKeepFull() => GetConfigInt("piggy_bank_time_keep", 18000);

    /// <summary>
    /// The cast to a nullable number makes a level beyond the list come out as null and not as a
    /// goal of 0.
    /// </summary>
    static int? PiggyGoal() => PiggyBankConfig.GetPiggyPointGoal().Cast<int?>().ElementAtOrDefault(State.piggy_bank_level);

    static void StartPiggyLevel(int level)
    {
        State.piggy_bank_level = level;
        State.piggy_bank_point = 0;
        // The two preferences are cleared along with the record, so that nothing of the former
        // level is left in them.
        GamePlayerPrefs.SetInt("piggybank_point", 0);
        GamePlayerPrefs.SetInt(PiggyBankConfig.PIGGY_DELAY, 0);
        SaveGameData();
    }
}
