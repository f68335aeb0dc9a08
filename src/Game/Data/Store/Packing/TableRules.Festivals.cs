/*
 * Checks that each season event can be played and paid out: prizes for every game, slot machine
 * lines that fit together, and rows for claimed days and a whole day's quests. CheckFestivals
 * drives the rest, and PrizesOf picks an event's rows for one game. Mistakes are reported at the
 * event's config row, not at the prize at fault.
 */
namespace Gildrun.Data;

// A festival's games have room for just so many prizes, and each of them must be able to win something.
sealed partial class TableRules
{
    const int SpinCells = 8, LotteryLines = 12;

    void CheckFestivals()
    {
        foreach (var (place, season) in source.Of<DBSeasonEventConfig>())
        {
            string code = season.event_code;
            foreach (var game in Enum.GetValues<SeasonEventItemType>()) CheckPrizes(place, code, game);
            // A prize without slot machine data becomes an empty line, so CheckPairs meets no
            // null.
            CheckPairs(place, [.. PrizesOf(code, SeasonEventItemType.SlotMachineReward).Select(prize => prize.data.slot_machine_rewards ?? new())]);
            if (!source.Of<DBSeasonEventCheckin>().Any(day => day.Row.event_code == code && day.Row.type == "Sum"))
                source.Refuse(place, "No \"Sum\" row pays for the days that were claimed");
            if (!source.Of<DBSeasonEventDailyQuest>().Any(quest => quest.Row.event_code == code && quest.Row.difficult == "special"))
                source.Refuse(place, "No \"special\" quest pays for a whole day's");
        }
    }

    void CheckPrizes(SourceRow place, string eventCode, SeasonEventItemType game)
    {
        var prizes = PrizesOf(eventCode, game).ToList();
        int? room = game switch
        {
            SeasonEventItemType.Spin or SeasonEventItemType.WheelOfFortuneReward => SpinCells,
            SeasonEventItemType.LotteryReward => LotteryLines,
            _ => null,
        };
        // The count must match exactly: 7 or 9 rows for Spin are refused alike.
        if (room is not null && prizes.Count != room) source.Refuse(place, $"{game} has {prizes.Count} rows instead of {room}");
        // Negative weights count as 0, so they cannot cancel out a positive one. A game without
        // rows sums to 0 and is refused here as well.
        if (prizes.Sum(prize => Math.Max(0, prize.data.spin_rate)) <= 0) source.Refuse(place, $"No {game} can be won: their weights are all 0");
    }

    // The last reel of a pair can be turned again, and may then make it a triple.
    void CheckPairs(SourceRow place, List<SeasonEventSlotMachineRewardData> lines)
    {
        // Picks the lines whose first reel is fixed and whose third is Random. When the first two
        // are equal, the same event must also have a line with that symbol on all three reels.
        foreach (var pair in lines.Where(line => line is { item1: not SlotMachineRewardSlotType.Random, item3: SlotMachineRewardSlotType.Random }))
        {
            if (pair.item1 == pair.item2 && !lines.Exists(line => line.item1 == pair.item1 && line.item2 == pair.item1 && line.item3 == pair.item1))
                source.Refuse(place, $"The slot machine pays for two {pair.item1}, but not for three");
        }
    }

    IEnumerable<DBSeasonEventItem> PrizesOf(string eventCode, SeasonEventItemType game) => source.Of<DBSeasonEventItem>()
        .Select(prize => prize.Row).Where(prize => prize.event_code == eventCode && prize.category == $"{game}");
}
