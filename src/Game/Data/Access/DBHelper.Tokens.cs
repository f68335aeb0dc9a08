/*
 * Raises and lowers the player's event tokens, arena, training and skip-ads balances and digging
 * tools. The public methods only pick a field of the given game data and hand it by reference to
 * Change, which computes the new balance, stores it and reports the change. Nothing here saves or
 * refuses a price that is too high. DecreaseMiniEventToken and DecreaseGraveyardTool choose the
 * field by an enum value, and the season token also feeds a running total.
 */
using System.Runtime.CompilerServices;
using EventData = System.Collections.Generic.Dictionary<string, string>;

namespace Gildrun.Data;

// The small balances. As with gold and ruby, the caller checks the price first and saves afterwards.
public static partial class DBHelper
{
    /// <summary>
    /// Raises two numbers: the balance that can be spent and the total of what was ever added.
    /// After gaining 10 and spending 4, the balance is 6 and the total still 10.
    /// </summary>
    public static void IncreaseSeasonEventToken(DBGameData gameData, long amount, string location, EventData? customData = null)
    {
        var season = gameData.data.season_event_data;
        // Added outside Change, so the gain is reported once, for the balance, and not a second
        // time for the total.
        season.total_season_event_token = Sum<int>(season.total_season_event_token, amount);
        Change(ref season.season_event_token, Increase, amount, location, customData);
    }

    /// <summary>
    /// Leaves total_season_event_token as it is, since spending must not undo what was earned.
    /// </summary>
    public static void DecreaseSeasonEventToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.season_event_data.season_event_token, Decrease, amount, location, customData);

    /// <summary>
    /// Coins have no running total beside them, so the balance is the only number that moves.
    /// </summary>
    public static void IncreaseSeasonEventCoin(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.season_event_data.season_event_coin, Increase, amount, location, customData);

    public static void DecreaseSeasonEventCoin(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.season_event_data.season_event_coin, Decrease, amount, location, customData);

    /// <summary>
    /// The ref hands over the field itself, so Change writes straight into the given game data,
    /// whether or not that is the current player's.
    /// </summary>
    public static void IncreaseMiniEventMonopolyToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_monopoly_data.mini_event_monopoly_token, Increase, amount, location, customData);

    /// <summary>
    /// Also reached through DecreaseMiniEventToken, which passes no customData; call this one
    /// directly to add details to the report.
    /// </summary>
    public static void DecreaseMiniEventMonopolyToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_monopoly_data.mini_event_monopoly_token, Decrease, amount, location, customData);

    /// <summary>
    /// These dice are a balance of their own, next to the monopoly token.
    /// </summary>
    public static void IncreaseMiniEventMonopolyElectiveDice(
        DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_monopoly_data.mini_event_monopoly_elective_dice, Increase, amount, location, customData);

    /// <summary>
    /// DecreaseMiniEventToken takes tokens for this game, not these dice, so spending a die has to
    /// come through here.
    /// </summary>
    public static void DecreaseMiniEventMonopolyElectiveDice(
        DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_monopoly_data.mini_event_monopoly_elective_dice, Decrease, amount, location, customData);

    public static void IncreaseMiniEventWhackAMoleToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_whackamole_data.mini_event_whackamole_token, Increase, amount, location, customData);

    public static void DecreaseMiniEventWhackAMoleToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_whackamole_data.mini_event_whackamole_token, Decrease, amount, location, customData);

    public static void IncreaseMiniEventBounceWickToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_bouncewick_data.mini_event_bouncewick_token, Increase, amount, location, customData);

    public static void DecreaseMiniEventBounceWickToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.mini_event_bouncewick_data.mini_event_bouncewick_token, Decrease, amount, location, customData);

    /// <summary>Takes what a play of that game costs. The digging board has tools instead.</summary>
    public static void DecreaseMiniEventToken(DBGameData gameData, MiniEventType type, long amount, string location)
    {
        // A type without a branch here changes nothing and reports nothing, so a new game with a
        // token needs its own line.
        if (type == MiniEventType.Monopoly) DecreaseMiniEventMonopolyToken(gameData, amount, location);
        else if (type == MiniEventType.WhackAMole) DecreaseMiniEventWhackAMoleToken(gameData, amount, location);
        else if (type == MiniEventType.BounceWick) DecreaseMiniEventBounceWickToken(gameData, amount, location);
    }

    /// <summary>Wears out one tool of the digging board.</summary>
    public static void DecreaseGraveyardTool(DBGameData gameData, CastleGraveyardItemType tool, string location)
    {
        // The shorter path does not alter the report, since Change keeps only what follows the
        // last dot.
        var state = gameData.data;
        // One use takes exactly one tool, and a kind that is not listed takes none.
        if (tool == CastleGraveyardItemType.Pickaxe) Change(ref state.graveyard_pickaxe, Decrease, 1, location, null);
        else if (tool == CastleGraveyardItemType.Sword) Change(ref state.graveyard_sword, Decrease, 1, location, null);
        else if (tool == CastleGraveyardItemType.TNT) Change(ref state.graveyard_TNT, Decrease, 1, location, null);
    }

    public static void IncreaseSkipAdsToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.skip_ads_token, Increase, amount, location, customData);

    public static void DecreaseSkipAdsToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.skip_ads_token, Decrease, amount, location, customData);

    /// <summary>
    /// Tickets and arena tokens are separate balances with similar names; a mix-up would compile,
    /// as both are int fields.
    /// </summary>
    public static void IncreaseArenaTicket(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.arena_ticket, Increase, amount, location, customData);

    public static void DecreaseArenaTicket(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.arena_ticket, Decrease, amount, location, customData);

    public static void IncreaseArenaToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.arena_token, Increase, amount, location, customData);

    public static void DecreaseArenaToken(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.arena_token, Decrease, amount, location, customData);

    public static void IncreasePetTrainingMaterial(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.training_material, Increase, amount, location, customData);

    public static void DecreasePetTrainingMaterial(DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.training_material, Decrease, amount, location, customData);

    /// <summary>
    /// Same pattern as the ordinary material but on training_special_material, so the two are
    /// reported under different names.
    /// </summary>
    public static void IncreaseSpecialPetTrainingMaterial(
        DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.training_special_material, Increase, amount, location, customData);

    public static void DecreaseSpecialPetTrainingMaterial(
        DBGameData gameData, long amount, string location, EventData? customData = null) =>
        Change(ref gameData.data.training_special_material, Decrease, amount, location, customData);

    /// <summary>The report calls the balance what its field is called.</summary>
    static void Change(
        ref int balance, string way, long amount, string location, EventData? customData,
        [CallerArgumentExpression(nameof(balance))] string path = "")
    {
        // Kept aside because the next line overwrites the field through the reference, and the
        // report needs both values.
        int before = balance;
        // Anything but Increase subtracts: 5 with a Decrease of 3 becomes 2. The amount is widened
        // to Int128 before its sign is turned, because the negative of the smallest long does not
        // fit into a long.
        balance = Sum<int>(before, way == Increase ? amount : -(Int128)amount);
        // The compiler fills path with the text of the caller's argument, so
        // "gameData.data.arena_ticket" is reported as "arena_ticket"; a text without a dot is kept
        // whole. Renaming a field therefore renames it in the reports, and passing a local
        // variable would report that variable's name. The amount goes out as given, with way
        // telling the direction.
        Report(new AssetChange(path[(path.LastIndexOf('.') + 1)..], way, amount, before, balance), location, customData);
    }
}
