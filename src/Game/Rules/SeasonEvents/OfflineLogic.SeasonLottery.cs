using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The lottery's board lies in the player's record. All prizes of a play are drawn before the first ticket is turned.
public static partial class OfflineLogic
{
    const string LotteryPlace = "season_event_lottery", LinePlace = "season_event_lottery_reward";

    /// <summary>The lines that end a round of the lottery.</summary>
    public const int LinesInRound = 3;

    const int Lines = 12, NoTicket = -1;

    /// <summary>The tickets that plays can still turn on this board.</summary>
    public static int SeasonEventLotteryTicketsLeft =>
        Festival.list_claimable_lottery_ticket.Count + (Festival.last_lottery_ticket_to_claim == NoTicket ? 0 : 1);

    public static SeasonEventLotteryPlayResponse PlaySeasonEventLottery() => PlayOneTicket(new(1, LotteryPlace));

    /// <inheritdoc cref="SpinSeasonEventByAd"/>
    public static SeasonEventLotteryPlayResponse PlaySeasonEventLotteryByAd() => PlayOneTicket(FestivalFee.Ad(LotteryPlace));

    /// <summary>Answers the tickets in the order in which they were turned; one can be turned twice when the board runs out.</summary>
    public static SeasonEventLotteryPlayManyResponse PlaySeasonEventLotteryMany(int quan) => PlayLottery(new(quan, LotteryPlace));

    /// <summary>Turns the ticket that the player points at, for rubies.</summary>
    public static SeasonEventClaimLotteryTicket ClaimSeasonEventLotteryTicket(int lottery_ticket_id) => Operation(gameData =>
    {
        int price = Math.Max(0, SeasonEventUtils.GetSeasonEventLotteryTicketPrice());
        if (!DBHelper.IsLotteryTicket(lottery_ticket_id) || Festival.IsLotteryTicketClaim(lottery_ticket_id)
            || GetRandomSeasonEventLotteryTicketPrize() is not { } prize)
            return Refuse<SeasonEventClaimLotteryTicket>(ErrorCode.NONE);
        if (LacksRuby<SeasonEventClaimLotteryTicket>(gameData, price, ErrorCode.EVENT_NOT_ENOUGH_RUBY) is { } refusal) return refusal;

        DealLottery();
        DBHelper.DecreaseRuby(gameData, price, LotteryPlace);
        Festival.total_spin_time = Amounts.Add(Festival.total_spin_time, 1);
        TurnTicket(lottery_ticket_id, prize);
        if (Festival.last_lottery_ticket_to_claim == lottery_ticket_id) HoldBackAnotherTicket();
        QLGameLog.LogEvent(LotteryPlace, ("location", LotteryPlace));
        return new() { success = 1, data = Keep(PrizeOf(prize), gameData, LotteryPlace) };
    });

    /// <summary>Pays a line whose five tickets are turned. The round ends with the third, unless another waits.</summary>
    public static SeasonEventClaimLotteryReward ClaimSeasonEventLotteryReward(int reward_slot_id) => Operation(gameData =>
    {
        if (!IsLineDue(Festival, reward_slot_id)) return Refuse<SeasonEventClaimLotteryReward>(ErrorCode.NONE);

        var season = Festival;
        var prize = PrizeOfLine(season, reward_slot_id);
        season.list_claimed_lottery_reward.Add(reward_slot_id);
        int claimed = season.list_claimed_lottery_reward.Count;
        bool isOver = claimed >= LinesInRound && claimed >= season.list_completed_lottery_reward.Count;
        if (isOver) ClearLottery();
        QLGameLog.LogEvent(QLGameLogCode.get_season_event_lottery_reward, ("location", LinePlace));
        return new() { success = 1, resetRound = isOver, data = Keep(prize, gameData, LinePlace) };
    });

    /// <summary>Pays all lines that wait, and ends the round.</summary>
    public static SeasonEventClaimAllLotteryRewards ClaimAllSeasonEventLotteryRewards() => Operation(gameData =>
    {
        var prizes = new OfferData();
        TakeLines(Festival).ForEach(prizes.AddOffer);
        ClearLottery();
        QLGameLog.LogEvent(LotteryPlace, ("location", LotteryPlace));
        return new SeasonEventClaimAllLotteryRewards { success = 1, data = Keep(prizes, gameData, LotteryPlace) };
    });

    /// <summary>The ticket that the next play turns; below 0 when there is none.</summary>
    public static int GetRandomSeasonEventLotteryTicketSlot(DBGameData gameData)
    {
        var season = gameData.data.season_event_data;
        return season.list_claimable_lottery_ticket is [_, ..] tickets ? Dice.Pick(tickets) : season.last_lottery_ticket_to_claim;
    }

    public static DBSeasonEventItem? GetRandomSeasonEventLotteryTicketPrize() =>
        Draw(SeasonEventItemType.LotteryTicket, 1).FirstOrDefault();

    static SeasonEventLotteryPlayResponse PlayOneTicket(FestivalFee fee)
    {
        var answer = PlayLottery(fee);
        return new()
        {
            success = answer.success,
            error_code = answer.error_code,
            data = answer.data,
            reward_id = answer.reward_id,
            reward_slot = answer.reward_slot.FirstOrDefault(),
        };
    }

    static SeasonEventLotteryPlayManyResponse PlayLottery(FestivalFee fee) => Operation(gameData =>
    {
        if (Draw(SeasonEventItemType.LotteryTicket, fee) is not [var first, ..] prizes || !DealLottery())
            return Refuse<SeasonEventLotteryPlayManyResponse>(ErrorCode.NONE);

        PayFestival(gameData, fee);
        QLGameLog.LogEvent(QLGameLogCode.get_season_event_lottery, ("location", LotteryPlace));
        var turned = prizes.ConvertAll(prize => TurnTicket(GetRandomSeasonEventLotteryTicketSlot(gameData), prize));
        return new() { success = 1, reward_slot = turned, reward_id = first.item_id, data = Keep(PrizeOf(prizes), gameData, LotteryPlace) };
    });

    /// <summary>Deals a board if none lies there; false when no ticket of it is left to play for.</summary>
    static bool DealLottery()
    {
        if (FestivalCode is { } code) DBHelper.GetListSeasonEventLotteryRewardModel(code, Lines);
        return Festival.list_lottery_reward.Count > 0 && Festival.last_lottery_ticket_to_claim != NoTicket;
    }

    static int TurnTicket(int ticket, DBSeasonEventItem prize)
    {
        var season = Festival;
        season.list_lottery_ticket[ticket] = prize.item_id;
        season.list_claimable_lottery_ticket.Remove(ticket);
        season.list_claimed_lottery_ticket.AddOnce(ticket);
        foreach (int line in Enumerable.Range(0, season.list_lottery_reward.Count).Where(DBHelper.IsLotteryRewardClaimable))
            season.list_completed_lottery_reward.AddOnce(line);
        return ticket;
    }

    static void HoldBackAnotherTicket()
    {
        var others = Festival.list_claimable_lottery_ticket;
        Festival.last_lottery_ticket_to_claim = others.Count > 0 ? Dice.Pick(others) : NoTicket;
        others.Remove(Festival.last_lottery_ticket_to_claim);
    }

    static bool IsLineDue(SeasonEventData season, int line) =>
        season.IsLotteryRewardComplete(line) && !season.IsLotteryRewardClaim(line) && season.list_lottery_reward.ContainsKey(line);

    static OfferData PrizeOfLine(SeasonEventData season, int line) =>
        DBHelper.GetDBSeasonEventLotteryRewardByNamecode(season.event_code, season.list_lottery_reward[line]) is { } row ? PrizeOf(row) : new();

    static void ClearLottery()
    {
        var season = Festival;
        season.list_lottery_reward.Clear();
        season.list_lottery_ticket.Clear();
        season.list_claimed_lottery_ticket.Clear();
        season.list_claimable_lottery_ticket.Clear();
        season.list_completed_lottery_reward.Clear();
        season.list_claimed_lottery_reward.Clear();
        season.last_lottery_ticket_to_claim = 0;
    }
}
