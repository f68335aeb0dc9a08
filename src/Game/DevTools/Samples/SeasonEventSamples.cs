/*
 * Lists samples of the festival's hub, its tabs and the popups that it leads to. Most are prepared
 * by Open, which starts a festival and then gives money and days; their open actions go on from
 * there. Confirmation popups are not opened directly: the code presses the button that asks for
 * them, so the hub or token page has to be built first. The last helper fakes an earlier festival
 * to get the message about its leftovers.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.UI;
using static Gildrun.Meta.SeasonEvents.PopupSeasonEventSpin;

namespace Gildrun.DevTools;

sealed class SeasonEventSamples : PopupSamples
{
    const int World = 8;

    /// <summary>
    /// Hub sets Variant, World and Prepare, and a later "with" replaces them: the first sample
    /// drops its Variant to bear the popup's plain name, and "Defense" and "Bosses" choose other
    /// games and battles.
    /// </summary>
    protected override Sample[] Samples =>
    [
        Hub("", EventTab.MiniGame) with { Variant = null },
        Hub("Missions", EventTab.Missions),
        Hub("Quests", EventTab.DailyQuest),
        Of<PopupSeasonEventSpin>(ShowHardQuests) with { World = World, Prepare = Open, Variant = "HardQuests" },
        Hub("Checkin", EventTab.Checkin),
        Hub("Exchange", EventTab.Exchange),
        Of<PopupSeasonEventSpin>(ShowSoldOut) with { World = World, Prepare = () => FestivalStage.Open(day: 13), Variant = "SoldOut" },
        Of<PopupConfirmRuby>(AskForSpecialGear) with { World = World, Prepare = Open, Variant = "Stall" },
        Of<PopupConfirmRuby>(AskForAnotherQuest) with { World = World, Prepare = Open, Variant = "Quest" },
        Hub("Battle", EventTab.Battle),
        Hub("Defense", EventTab.Battle) with { Prepare = () => Open("SlotMachine,Battle", "Defense") },
        Hub("Bosses", EventTab.Battle) with { Prepare = () => Open("Lottery,Battle", "BossSlayer") },
        Of<PopupSeasonEventOffer>() with { World = World, Prepare = Open },
        Of<PopupSeasonEventOffer>(ShowLimited) with { World = World, Prepare = Open, Variant = "Limited" },
        Of<PopupSeasonEventLeaderboard>() with { World = World, Prepare = Open, Seconds = 2 },
        Of<PopupSeasonEventSpinBuyToken>() with { World = World, Prepare = Open },
        Of<PopupConfirmRuby>(AskForTokens) with { World = World, Prepare = Open, Variant = "Tokens" },
        Of<PopupBuySeasonEventBattleTicket>() with { World = World, Prepare = Open },
        Of<PopupMessage>(MissTheEnd) with { World = World, Prepare = Open, Variant = "FestivalOver" },
        Of<PopupBuyX2SeasonEventToken>(popup => popup.Show("0")) with { World = World, Prepare = Open },
    ];

    static void ShowLimited(PopupSeasonEventOffer popup)
    {
        popup.Show();
        popup.Object.FindBelow("m_Tabs")!.Get<ButtonTabHolder>()!.OnClickTab((int)PopupSeasonEventOffer.EventOfferTab.LimitedOffers);
    }

    // The second of them has been claimed.
    static void ShowHardQuests(PopupSeasonEventSpin hub)
    {
        hub.Show();
        hub.ShowTab(EventTab.DailyQuest);
        SeasonQuestBook.Festival.Progress.ClaimDailyQuest(SeasonQuestBook.Festival.Today("hard")[1].questId);
        var list = hub.Object.GetInChildren<EventQuestList>()!;
        // The tab was filled before the claim, so the list is shown again to pick up the new
        // state.
        list.Show(SeasonQuestBook.Festival, changed: () => { });
        list.Object.Get<ScrollView>()!.Normalized = System.Numerics.Vector2.Zero;
    }

    /// <summary>
    /// Buys one ware until its limit is reached. Its Prepare opens the festival on day 13 without
    /// giving money, so all the money comes from here.
    /// </summary>
    static void ShowSoldOut(PopupSeasonEventSpin hub)
    {
        hub.Show();
        hub.ShowTab(EventTab.Exchange);
        var ware = SeasonEventManager.getInstance().m_ListExchangeItems[1];
        // Each round gives the price before it buys: a max_buy of 3 means three gifts and three
        // exchanges.
        for (int left = ware.max_buy; left > 0; left--)
        {
            FestivalStage.GiveMoney(tokens: 38, coins: ware.price);
            OfflineLogic.ExchangeSeasonEventItem(ware);
        }
        FestivalStage.GiveMoney(tokens: 38, coins: 1260);
        // The exchanges went past the panel, which was already open, so it must be told to redraw.
        hub.Object.GetInChildren<SeasonEventExchangePanel>()!.UpdateUI();
    }

    // A hub that still waits for an answer sells nothing else.
    static PopupSeasonEventSpin OpenAnew()
    {
        PopupSeasonEventSpin.instance?.ReleaseInstance();
        return PopupSeasonEventSpin.Open();
    }

    /// <summary>
    /// Gives the coins before the hub is built, then presses the price button of an exchange item.
    /// A button without a Click handler does nothing, and no confirmation would appear.
    /// </summary>
    static void AskForSpecialGear()
    {
        FestivalStage.GiveMoney(tokens: 38, coins: 3041);
        var hub = OpenAnew();
        hub.ShowTab(EventTab.Exchange);
        hub.Object.GetInChildren<SeasonEventExchangeItem>()!.Object.GetInChildren<PriceButton>()!.Button.Click?.Invoke();
    }

    /// <summary>
    /// Starts from a fresh page, says that 22 tokens are missing, and presses its buy button to
    /// bring up the confirmation.
    /// </summary>
    static void AskForTokens()
    {
        PopupSeasonEventSpinBuyToken.instance?.ReleaseInstance();
        var page = PopupSeasonEventSpinBuyToken.getInstance();
        page.Show(missing: 22);
        page.Object.FindBelow("m_BtnBuy")!.Get<Button>()!.Click?.Invoke();
    }

    static void AskForAnotherQuest()
    {
        // Takes the hard quest with the highest goal and leaves it one short: a goal of 30 gets a
        // progress of 29. This comes before the hub opens, so that its cells show it.
        var quest = SeasonQuestBook.Festival.Today("hard").MaxBy(row => row.value)!;
        SeasonQuestBook.Festival.Progress.SetDailyQuest(quest.questId, quest.value - 1);
        var hub = OpenAnew();
        hub.ShowTab(EventTab.DailyQuest);
        // The quest's place in today's list serves as the index of its cell, so the cells must
        // stand in the same order as the list.
        int place = SeasonQuestBook.Festival.Today("hard").ToList().IndexOf(quest);
        hub.Object.FindBelow("hardQuestContain")!.GetAllInChildren<QuestCell>()[place].Object.GetInChildren<PriceButton>()!.Button.Click?.Invoke();
    }

    // Of the festival before, a chest, two lines, the last day and some money are left.
    static void MissTheEnd()
    {
        // The leftovers must be in place, and marked as not settled, before TellOfLeftovers runs.
        // They borrow the current festival's event_code, and both lottery lines, 0 and 1, are
        // listed as completed.
        var season = SeasonEventUtils.GetSeasonEventUserData();
        season.has_settled_earlier = false;
        season.earlier = new SeasonEventData
        {
            event_code = season.event_code,
            season_event_token = 7,
            season_event_coin = 634,
            total_spin_time = 101,
            last_day_login = 14,
            list_lottery_reward = { [0] = "line_5", [1] = "line_2" },
            list_completed_lottery_reward = [0, 1],
        };
        SeasonEventDoor.TellOfLeftovers();
    }

    static void Open() => Open("LuckyWheel,Battle", "Standard");

    /// <summary>
    /// Opens the festival first, as the money and days are given to the one that is open.
    /// </summary>
    static void Open(string games, string battle)
    {
        FestivalStage.Open(games, battle);
        FestivalStage.GiveMoney(tokens: 38, coins: 1260);
        FestivalStage.GiveDays();
    }

    Sample Hub(string variant, EventTab tab) => Of<PopupSeasonEventSpin>(hub =>
    {
        hub.Show();
        hub.ShowTab(tab);
    }) with
    { Variant = variant, World = World, Prepare = Open };
}
