namespace Gildrun.Data;

// The lottery is a board of five by five tickets with a reward for each row, column and diagonal. Which lines the random plays
// will complete is settled when the board is dealt.
public static partial class DBHelper
{
    const int BoardSide = 5;
    const int CentreTicket = 12;
    const int RisingDiagonal = 5;
    const int FirstColumn = 6;
    const int FallingDiagonal = 11;
    const int LinesToWin = 3;
    const int MostDecoys = 5;

    public static List<DBSeasonEventItem> GetListDBSeasonEventLotteryRewards(string? eventCode) =>
        GetDBSeasonEventItem(eventCode, SeasonEventItemType.LotteryReward);

    public static List<DBSeasonEventItem> GetListDBSeasonEventLottery(string? eventCode) =>
        GetDBSeasonEventItem(eventCode, SeasonEventItemType.LotteryTicket);

    public static DBSeasonEventItem? GetDBSeasonEventLotteryRewardByNamecode(string? eventCode, string? itemId) =>
        GetListDBSeasonEventLotteryRewards(eventCode).Find(row => row.item_id == itemId);

    public static DBSeasonEventItem? GetDBSeasonEventLotteryByNamecode(string? eventCode, string? itemId) =>
        GetListDBSeasonEventLottery(eventCode).Find(row => row.item_id == itemId);

    /// <summary>The rewards of the lines; the board is dealt first when it never was.</summary>
    public static List<SeasonEventLotteryRewardModel> GetListSeasonEventLotteryRewardModel(string eventCode, int count)
    {
        var lines = SeasonState.list_lottery_reward;
        if (lines.Count == 0 && GetGameData() is { } gameData)
        {
            var rewards = GetListDBSeasonEventLotteryRewards(eventCode);
            Dice.Shuffle(rewards);
            foreach (var (line, reward) in rewards.Index()) lines[line] = reward.item_id;
            GenerateClaimableLottery(gameData, PickRandomLotteryReward(rewards, lines, LinesToWin));
            SaveGameData();
        }
        return [.. Enumerable.Range(0, lines.Count).Take(count).Select(line => GetSeasonEventLotteryRewardBySlotId(eventCode, line))];
    }

    public static SeasonEventLotteryRewardModel GetSeasonEventLotteryRewardBySlotId(string eventCode, int line) => new(eventCode, line);

    public static List<SeasonEventLotteryTicketModel> GetListSeasonEventLotteryModel(string eventCode, int count) =>
        [.. Enumerable.Range(0, Math.Max(count, 0)).Select(ticket => GetSeasonEventLotteryBySlotId(eventCode, ticket))];

    public static SeasonEventLotteryTicketModel GetSeasonEventLotteryBySlotId(string eventCode, int ticket) => new(eventCode, ticket);

    /// <summary>Draws lines by the weights of their rewards, and takes those out of the list. With nothing to draw, it is line 0.</summary>
    public static List<int> PickRandomLotteryReward(List<DBSeasonEventItem> rewards, Dictionary<int, string> lines, int count)
    {
        var picked = new List<int>();
        while (picked.Count < count)
        {
            var reward = Dice.PickByWeight(rewards, row => row.data.spin_rate);
            if (reward is not null) rewards.Remove(reward);
            picked.Add(FirstLineOf(reward));
        }
        return picked;

        int FirstLineOf(DBSeasonEventItem? reward) =>
            lines.Keys.Order().FirstOrDefault(line => lines[line] == reward?.item_id);
    }

    /// <summary>Settles what random plays can uncover: the tickets of these lines and a few decoys, with one kept for the end.</summary>
    public static void GenerateClaimableLottery(DBGameData gameData, List<int> pickedLines)
    {
        var state = gameData.data.season_event_data;
        var tickets = state.list_claimable_lottery_ticket = [.. pickedLines.SelectMany(TicketsOfLine).Distinct()];
        if (tickets.Count == 0) return;

        state.last_lottery_ticket_to_claim = Dice.Pick(tickets);
        var decoys = Enumerable.Range(0, BoardSide * BoardSide)
            .Where(ticket => !tickets.Contains(ticket) && CheckFillableAddictiveLottery(gameData, ticket));

        // One at a time, since each decoy counts in the test of the next.
        foreach (int decoy in decoys.Take(Dice.Range(0, MostDecoys + 1))) tickets.Add(decoy);
        tickets.Remove(state.last_lottery_ticket_to_claim);
    }

    /// <summary>True for a ticket that can be a decoy: it is not the centre, and completes neither its row nor its column.</summary>
    public static bool CheckFillableAddictiveLottery(DBGameData gameData, int ticket)
    {
        var claimable = gameData.data.season_event_data.list_claimable_lottery_ticket;
        bool Completes(int line) => TicketsOfLine(line).All(other => other == ticket || claimable.Contains(other));
        return ticket != CentreTicket && !Completes(ticket / BoardSide) && !Completes(FirstColumn + ticket % BoardSide);
    }

    public static bool IsLotteryTicket(int slot) => slot is >= 0 and < BoardSide * BoardSide;

    public static bool IsLotteryRewardClaimable(int line) =>
        TicketsOfLine(line) is [_, ..] tickets && tickets.All(SeasonState.IsLotteryTicketClaim) && !SeasonState.IsLotteryRewardClaim(line);

    static int[] TicketsOfLine(int line) => line switch
    {
        < 0 or > FallingDiagonal => [],
        < RisingDiagonal => FiveTickets(line * BoardSide, 1),
        RisingDiagonal => FiveTickets(BoardSide - 1, BoardSide - 1),
        FallingDiagonal => FiveTickets(0, BoardSide + 1),
        _ => FiveTickets(line - FirstColumn, BoardSide),
    };

    static int[] FiveTickets(int first, int step) => [.. Enumerable.Range(0, BoardSide).Select(place => first + place * step)];
}
