/*
 * Walks down from the events' page to the arena's ranking, its side pages, its shop and the
 * rivals, fights one match and climbs back out. Each helper starts on the page where the one
 * before ended and returns there, so the order of calls in Go matters. Purchases and the match are
 * judged by reading a count beforehand and comparing it with the count afterwards.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The arena: every screen of it, a ticket, a ware, and a match from the rivals back to the rivals.</summary>
public sealed class ArenaTour : TourArea
{
    const int Coins = 500;

    public override string Name => "arena";

    public override async Task Go(Tour tour)
    {
        // Lifts a poorer player to 500 coins so that the shop has something to take, and leaves a
        // richer one alone: 120 becomes 500, 800 stays 800.
        DBHelper.State.arena_token = Math.Max(DBHelper.State.arena_token, Coins);
        await tour.Open<PopupDailyEvent>(HomeDoors.Of(GameFeature.DailyEvent)!.Name);
        await tour.Press("btnEnterArena");
        await tour.See<PopupArenaGoToRank>();
        await tour.Back();
        await tour.See<PopupArenaRanking>();
        await LookAround(tour);
        await BuyTicket(tour);
        await BuyAtTheShop(tour);

        await tour.Open<PopupArenaMatching>("btnEnter");
        await tour.Open<PopupArenaOpponentInfo>("rival1");
        await tour.Back();
        await tour.Open<PopupArenaFormation>("btnAdjustTeam");
        await tour.Back();
        await Fight(tour);
        // One step back for each page still open: the rivals, the ranking and the events' page.
        for (int page = 0; page < 3; page++) await tour.Back();
    }

    static async Task LookAround(Tour tour)
    {
        await tour.Open<PopupArenaInfomation>("btnInfo");
        await tour.Back();
        await tour.Open<PopupArenaRewardList>("btnPrizes");
        await tour.Press("btnDaily");
        await tour.Back();
        await tour.Open<PopupArenaBattleRecord>("btnRecords");
        await tour.Back();
    }

    static async Task BuyTicket(Tour tour)
    {
        int before = ArenaTicketUtils.Held;
        await tour.Open<PopupBuyArenaTicket>("BtnPlus");
        // The name m_BtnBuy alone does not tell the offers apart, so the cell around the button
        // picks the one paid in rubies.
        await tour.Press("m_BtnBuy", button => button.Object.GetInParent<OfferCell>()?.Object.Name == "m_BuyTicketRubyItem");
        await tour.LetBotPlay("the ticket's end", () => PopupManager.Top is PopupArenaRanking);
        tour.Expect(ArenaTicketUtils.Held == before + 1, "a ticket for rubies");
    }

    static async Task BuyAtTheShop(Tour tour)
    {
        int before = DBHelper.State.arena_token;
        await tour.Open<PopupArenaShop>("btnShop");
        await tour.Press("m_BtnBuy");
        await tour.LetBotPlay("the ware's end", () => PopupManager.Top is PopupArenaShop);
        // Any fall in coins will do, since the price depends on the ware that the press happens to
        // hit.
        tour.Expect(DBHelper.State.arena_token < before, "a ware for coins");
        await tour.Back();
    }

    static async Task Fight(Tour tour)
    {
        // Read before the fight is pressed, because the ticket may be gone by the time the match
        // runs.
        int tickets = ArenaTicketUtils.Held;
        await tour.Press("m_BtnFight");
        // The match must be running unpaused before the step back; otherwise the pause page would
        // not be the answer to that step.
        await tour.LetBotPlay("the match", () => Tour.IsFighting && !InGameManager.IS_PAUSE);
        Hand.GoBack();
        await tour.See<PopupArenaPause>();
        await tour.Back();
        await tour.LetBotPlay("the end of the match", () => PopupArenaMatching.IsOpen && PopupManager.Top is PopupArenaMatching);
        tour.Expect(ArenaTicketUtils.Held == tickets - 1, "a match to cost a ticket");
    }
}
