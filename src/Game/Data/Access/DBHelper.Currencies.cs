/*
 * Adds to and takes from gold, rubies and battle pass tokens, and reports each change. The money
 * methods note the old balance, store the new one and then pass both to ReportMoney, which logs
 * the event and records the trigger. Sums are made in Int128 and cut to the field's type, so an
 * extreme amount cannot flip a balance's sign.
 */
using System.Numerics;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Rules;
using Gildrun.Services;
using static Gildrun.Meta.Offers.LimitedOfferUtils;
using EventData = System.Collections.Generic.Dictionary<string, string>;

namespace Gildrun.Data;

// These change the record that they are given and report the change. The caller checks the price first, and saves afterwards.
public static partial class DBHelper
{
    const string Increase = GameTracking.TYPE_INCREASE;
    const string Decrease = GameTracking.TYPE_DECREASE;

    public static void IncreaseGold(DBGameData gameData, long value_change, string location, EventData? customData = null)
    {
        long before = gameData.gold;
        gameData.gold = Sum<long>(before, value_change);
        // Counts as a deed only if the balance rose, so an amount of 0 or a balance already at its
        // limit adds none. The deed takes an int: 3,000,000,000 counts as 2,147,483,647.
        if (gameData.gold > before) Deeds.Record(Deed.GetGold, int.CreateSaturating(value_change));
        ReportMoney(gameData, new("gold", Increase, value_change, before, gameData.gold), TriggerType.EarnGold, location, customData);
    }

    public static void DecreaseGold(DBGameData gameData, long value_change, string location, EventData? customData = null)
    {
        long before = gameData.gold;
        // Widened before the minus, since the lowest long has no positive counterpart. Nothing
        // stops at zero: 80 taken from 50 leaves -30, which is why the price is checked
        // beforehand.
        gameData.gold = Sum<long>(before, -(Int128)value_change);
        gameData.data.gold_spent = Sum<int>(gameData.data.gold_spent, value_change);
        // Needs both new values. With 1000 gold and 200 spent earlier, paying 300 gives 700 and
        // 500, so the total stays 1200.
        gameData.total_gold = Sum<long>(gameData.gold, gameData.data.gold_spent);
        ReportMoney(gameData, new("gold", Decrease, value_change, before, gameData.gold), TriggerType.SpendGold, location, customData);
    }

    public static void IncreaseRuby(DBGameData gameData, long value_change, string location, EventData? customData = null)
    {
        long before = gameData.ruby;
        gameData.ruby = Sum<long>(before, value_change);
        if (gameData.ruby > before) Deeds.Record(Deed.GetRuby, int.CreateSaturating(value_change));
        ReportMoney(gameData, new("ruby", Increase, value_change, before, gameData.ruby), TriggerType.EarnRuby, location, customData);
    }

    public static void DecreaseRuby(DBGameData gameData, long value_change, string location, EventData? customData = null)
    {
        long before = gameData.ruby;
        // The new balance is worked out once, in the change, so that the stored value and the
        // reported one agree.
        var change = new AssetChange("ruby", Decrease, value_change, before, Sum<long>(before, -(Int128)value_change));
        gameData.ruby = change.After;
        gameData.data.ruby_spent = Sum<int>(gameData.data.ruby_spent, value_change);

        Deeds.Record(Deed.SpendRuby, int.CreateSaturating(value_change));
        ReportMoney(gameData, change, TriggerType.SpendRuby, location, customData);
    }

    public static void IncreaseBPToken(DBGameData? gameData, int value_change, string location, EventData? customData = null)
    {
        if (gameData is null || value_change == 0 || !GameFeaturesUtils.IsUnlockedFeature(GameFeature.BattlePass)) return;
        if (BattlePassUtils.GetRunningSeason() is not (true, var season)) return;

        // Read before the tokens are added, so the report names the level at which they were
        // earned.
        int level = BattlePassUtils.GetCurrentBPLevel();
        int tokens = gameData.data.bp_token = Sum<int>(gameData.data.bp_token, value_change);
        // The tokens are already added here; without a next reward or a season row only the report
        // is skipped.
        if (BattlePassUtils.GetNextReward(tokens, season) is not { } next || GetBPSeason(season) is not { } row) return;

        Report(QLGameLogCode.battle_pass_add_score, customData, ("level", level), ("season_id", season), ("goal", next.token),
            ("score", value_change), ("current_score", tokens), ("name_code", row.name_code));
    }

    /// <summary>Empties the pass; the report says what was in it.</summary>
    public static void ResetBPToken(DBGameData gameData, string location, EventData? customData = null)
    {
        int before = gameData.data.bp_token;
        gameData.data.bp_token = 0;
        GameTracking.TrackAssetIncrease(gameData, nameof(gameData.data.bp_token), location, change: 0, after: 0, before, customData);
    }

    static void ReportMoney(DBGameData gameData, AssetChange change, TriggerType trigger, string location, EventData? customData)
    {
        // Reads the record, so the new balance must be stored before this method is called.
        QLGameLog.SetCurrencyProperty(gameData);
        Report(change, location, customData);
        RecordTrigger(gameData, trigger, int.CreateSaturating(change.Amount));
    }

    /// <summary>
    /// Needs no game data, which lets clan tokens, whose balance the server keeps, be reported the
    /// same way.
    /// </summary>
    static void Report(AssetChange change, string location, EventData? customData) =>
        Report(QLGameLogCode.asset_change, customData, ("asset_type", change.Asset), ("location", location), ("change_type", change.Way),
            ("change_value", change.Amount), ("change_after", change.After), ("change_before", change.Before));

    static void Report(string eventName, EventData? customData, params ReadOnlySpan<(string Key, object Value)> entries)
    {
        // A dictionary from the caller is written to directly: entries with the same key are
        // replaced, and the added ones remain in it after the call.
        customData ??= [];
        foreach (var (key, value) in entries) customData[key] = $"{value}";
        QLGameLog.LogEvent(eventName, customData);
    }

    /// <summary>A balance stops at the limit of its type instead of wrapping round.</summary>
    static T Sum<T>(Int128 balance, Int128 change) where T : INumber<T> => T.CreateSaturating(balance + change);

    /// <summary>
    /// Amount is what was asked for, with its direction in Way. At a limit it can exceed the real
    /// difference: adding 10 when 5 below the highest long reports 10, though After is just 5 above
    /// Before.
    /// </summary>
    readonly record struct AssetChange(string Asset, string Way, long Amount, long Before, long After);
}
