/*
 * Visits the festival's page tab by tab, spins once, and then opens its guides, sales, ranking and
 * offer. When no festival is available, the same button brings a message, and the tour ends with
 * that. The order of the tabs carries the tour: the loop ends on the mini game, where the spin
 * takes place, and tabBattle is pressed again before the sales. SeeSales changes the player's
 * festival data to bring up a dialog that would otherwise need a day of battles.
 */
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.UI;
using static Gildrun.Meta.SeasonEvents.PopupSeasonEventSpin;

namespace Gildrun.DevTools;

/// <summary>The festival: its six tabs, its sales, its ranking and its offers; or its announcement, or its end.</summary>
public sealed class FestivalTour : TourArea
{
    /// <summary>
    /// The order must match the values of EventTab, because a name's place is cast to the tab it
    /// should open: tabMission is 0, tabMiniGame 5.
    /// </summary>
    static readonly string[] s_Tabs = ["tabMission", "tabBattle", "tabDailyQuest", "tabCheckin", "tabExchange", "tabMiniGame"];

    public override string Name => "festival";

    public override async Task Go(Tour tour)
    {
        if (!SeasonEventManager.CheckSeasonEventAvailableWithoutInternet())
        {
            await tour.Open<PopupMessage>("_BtnSeasonEvent");
            await tour.Back();
            return;
        }
        await tour.Open<PopupSeasonEventSpin>("_BtnSeasonEvent");
        foreach (var (place, name) in s_Tabs.Index())
        {
            await tour.Press(name);
            await tour.Reach($"{(EventTab)place}", () => PopupSeasonEventSpin.getInstance().currentTab == (EventTab)place);
        }
        // Needs the mini game's tab, which the loop has opened last.
        await SpinOnce(tour);
        if (MainGame == SeasonEventMiniGame.SlotMachine) await SeeGuide<PopupSlotMachineRule>(tour);
        if (MainGame == SeasonEventMiniGame.Lottery) await SeeGuide<PopupGuideText>(tour);
        await tour.Open<PopupSeasonEventSpinBuyToken>("BtnPlus");
        await tour.Back();
        await tour.Open<PopupSeasonEventLeaderboard>("btnLeaderBoard");
        await tour.Back();
        // The buttons that SeeSales presses belong to this tab, and the loop has left another one
        // open.
        await tour.Press("tabBattle");
        await SeeSales(tour);
        await tour.Back();
        // Called directly, without a button, once the festival's page is closed.
        PopupSeasonEventOffer.ShowSeasonEventOffer();
        await tour.See<PopupSeasonEventOffer>();
        await tour.Back();
        tour.NoteUnreached(typeof(PopupSeasonEventSpin));
    }

    static async Task SeeGuide<T>(Tour tour) where T : Popup
    {
        await tour.Open<T>("btnGuide");
        await tour.Back();
    }

    // When all of the day's battles are fought, the way to the next one leads past the ticket's price. The bosses ask for none, and pay
    // no tokens that could be doubled.
    static async Task SeeSales(Tour tour)
    {
        string? mode = SeasonEventUtils.GetSeasonEventConfigModel()?._BattleMode;
        // Only the mode's name is compared; without a config it is null, which matches neither
        // mode, so the sales are visited but no guide.
        if (mode == nameof(PlayType.BossSlayer)) return;

        await tour.Open<PopupBuyX2SeasonEventToken>("m_BtnBuyX2Token");
        await tour.Back();
        if (mode == nameof(PlayType.Defense)) await SeeGuide<PopupGuideText>(tour);

        var state = SeasonEventUtils.GetSeasonEventUserData();
        // Marks both the plain battles and those for an ad as used up, so that with limits of 3
        // and 2 the counts become 3 and 2 and none is left.
        state.today_play_battle = SeasonEventManager.GetMaxDailyBattleChance();
        state.today_play_battle_ad = SeasonEventManager.GetMaxDailyBattleAdChance();
        // The page does not follow the changed counts by itself here; it is redrawn before btnPlay
        // is pressed, which must now lead to the ticket's price.
        PopupSeasonEventSpin.getInstance().UpdateUIBattle();
        await tour.Open<PopupBuySeasonEventBattleTicket>("btnPlay");
        await tour.Back();
    }

    static async Task SpinOnce(Tour tour)
    {
        int tokens = SeasonEventUtils.GetSeasonEventUserData().season_event_token;
        await tour.Press("btnPlay");
        // The page may be on top while the game still turns, so the wait also asks that the mini
        // game has stopped.
        await tour.LetBotPlay("the prize", () => PopupManager.Top is PopupSeasonEventSpin { IsSeasonEventMiniGamePlaying: false });
        tour.Expect(SeasonEventUtils.GetSeasonEventUserData().season_event_token < tokens, "a token to be spent");
    }
}
