/*
 * Answers small questions about the player and the day, and merges offers. The stamina cap starts
 * from the configuration and grows with the monthly card and the boosts in the player's game data.
 */
using System.Diagnostics.CodeAnalysis;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Services;

namespace Gildrun.Config;

/// <summary>The balance formulas, resource loaders and small rules that many screens and the battle share.</summary>
public static partial class GameUtils
{
    public static int GetMaxStaminaConfig() => DBHelper.GetConfigInt("stamina_max", 30);

    public static int GetMaxStamina()
    {
        // Until there is game data, neither the card nor the boosts count.
        if (DBHelper.GetGameData() is not { } gameData) return GetMaxStaminaConfig();

        float boost = gameData.data.bp_boost.GetValueOrDefault(nameof(ItemStatType.energy_add));
        // The boost is cut to a whole number: 2.9 adds 2.
        return GetMaxStaminaConfig() + MonthlyCardUtils.GetBonusMaxStamina() + (int)boost;
    }

    /// <summary>
    /// Any one of the conditions is enough; the list of names is consulted last.
    /// </summary>
    public static bool IsTester() =>
        Constants.CHEAT_MODE || Constants.TEST_MODE || DBHelper.State.is_tester >= 1
        || DBHelper.GetPlayer()?.username is { } name && MyFirebase.Testers.Contains(name);

    /// <summary>Seconds until the next midnight of the game's calendar.</summary>
    public static double GetTimeRemainIndayInSeconds() => (TimeSpan.FromDays(1) - MyTimeManager.Now.TimeOfDay).TotalSeconds;

    [return: NotNullIfNotNull(nameof(list))]
    public static OfferData? CombineOfferDataAllInOne(IEnumerable<OfferData>? list)
    {
        // No list gives null, but an empty list gives an empty bundle.
        if (list is null) return null;

        var all = new OfferData();
        foreach (var bundle in list) all.AddOffer(bundle);
        return all;
    }
}
