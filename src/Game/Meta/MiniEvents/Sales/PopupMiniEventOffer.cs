/*
 * Lists the token packs of one game and sells them through shop orders. Show fills the popup and
 * makes a cell for each row of the shop; WareOf joins name, contents and sale of a row into what
 * the cell displays. A click on a pack goes to LogClick, which adds the player's standing in that
 * game from StateOf.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Sells the tokens of a small game, each pack a few times in a run.</summary>
public sealed class PopupMiniEventOffer : SingletonPopup<PopupMiniEventOffer>
{
    [Child] Label txtTitle = null!;
    [Child] TimeLeft txtTimeRemain = null!;
    [Child] Label txtUnused = null!;
    [Child] Image bgImage = null!;
    [Child] Layout offerHolder = null!;

    public void Show(MiniEventType type)
    {
        Show();
        txtTitle.Text = GameFeaturesUtils.GetFeatureName(MiniEventUtils.GetFeature(type));
        // Given as a function so that the time can be read anew; GetSecondsLeft stops at 0 when
        // the run is over.
        txtTimeRemain.Count(() => MiniEventUtils.GetSecondsLeft(type));
        txtUnused.Text = Texts.Of($"MiniEvent/unused_{type}");
        bgImage.Load($"Images/MiniEvent/bg_mini_event_offer_{type}");
        // The location and the click handler are handed in, so WareOf itself needs neither this
        // popup nor its game.
        offerHolder.SetItems(DBHelper.GetListMiniEventOffer(type), (OfferCell cell, DBShopItem row) =>
            cell.Show(WareOf(row, nameof(PopupMiniEventOffer), () => LogClick(type, row))));
    }

    /// <param name="clicked">Notes the click in the log.</param>
    internal static Ware WareOf(DBShopItem row, string location, Action clicked)
    {
        var order = new ShopOrder(row)
        {
            Location = location,
            Clicked = clicked,
        };
        // A row whose box yields nothing gets an empty list of rewards, and still becomes a ware.
        var rewards = GachaManager.OpenGachaBox(row.box)?.GetListItemRewardData(true) ?? [];
        return new Ware(OfferTexts.NameOf(row), rewards, order.ToSale());
    }

    /// <summary>
    /// The event code and the item come first, then whatever StateOf adds, which may be nothing.
    /// </summary>
    static void LogClick(MiniEventType type, DBShopItem row) =>
        QLGameLog.LogEvent(QLGameLogCode.mini_event_purchase_click,
            [("event_code", MiniEventUtils.GetMiniEventNameCode(type)), ("item_id", row.name_code), .. StateOf(type)]);

    /// <summary>
    /// The names start with the event's code: the dice game's slot is logged as
    /// "mini_event_monopoly_current_slot".
    /// </summary>
    static (string Name, object? Value)[] StateOf(MiniEventType type)
    {
        string code = MiniEventUtils.GetMiniEventNameCode(type);
        var state = DBHelper.State;
        (string, object?)[] own = type switch
        {
            MiniEventType.Monopoly =>
            [
                ($"{code}_elective_dice", state.mini_event_monopoly_data.mini_event_monopoly_elective_dice),
                ($"{code}_current_slot", state.mini_event_monopoly_data.current_slot),
                ($"{code}_cumulative_roll", state.mini_event_monopoly_data.current_cumulative_spins),
            ],
            MiniEventType.WhackAMole => [($"{code}_total_play", state.mini_event_whackamole_data.total_play_time)],
            MiniEventType.BounceWick => [($"{code}_total_kills", state.mini_event_bouncewick_data.total_point)],
            _ => [],
        };
        // Day and token go along only with a game that has values of its own. The dice game thus
        // logs 2 + 3 = 5 values, the thieves 2 + 1 = 3, and the graveyard none, not even its
        // tokens.
        return own.Length == 0
            ? own
            : [($"{code}_current_day", DBHelper.GetCurrentMiniEventDay(type)), ($"{code}_token", MiniEventUtils.GetTokens(type)), .. own];
    }
}
