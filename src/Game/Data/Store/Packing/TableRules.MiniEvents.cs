/*
 * Checks the tables of the small games, with CheckMiniEvents as the entry that runs one check per
 * game. Row order matters here: dice slots are neighbours in the order of their rows, and the
 * first score tier must be the lowest. An empty dice or mole table passes.
 */
namespace Gildrun.Data;

// What the small games could not be played with.
sealed partial class TableRules
{
    const int BoardSlots = 20;

    void CheckMiniEvents()
    {
        CheckDiceBoard([.. source.Of<DBMiniEventMonopolySpin>()]);
        CheckMoles([.. source.Of<DBMiniEventWhackAMoleHole>()]);
        CheckBallGame();
        CheckGraveyard();
    }

    void CheckMoles(List<(SourceRow Place, DBMiniEventWhackAMoleHole Row)> kinds)
    {
        if (kinds.Count == 0) return;

        // A missing kind has no row of its own to point at, so the last row is named; the return
        // above guarantees that there is one.
        foreach (string kind in Enum.GetNames<MoleHoleType>())
            if (kinds.Count(mole => mole.Row.mode_type == kind) != 1) source.Refuse(kinds[^1].Place, $"The thieves need one row for {kind}");

        var tiers = source.Of<DBMiniEventReward>().Where(reward => reward.Row.category == nameof(MiniEventRewardCategory.WhackAMoleSmashPoint));
        // Looks only at the first tier in row order. The pattern also fails when there is no tier
        // at all.
        if (tiers.FirstOrDefault() is not { Row.goal: 0 })
            source.Refuse(kinds[0].Place, "The prizes of a match against the thieves must begin at a score of 0");
    }

    void CheckDiceBoard(List<(SourceRow Place, DBMiniEventMonopolySpin Row)> board)
    {
        if (board.Count is > 0 and not BoardSlots) source.Refuse(board[^1].Place, $"The dice board has {board.Count} slots instead of {BoardSlots}");

        foreach (var (number, (place, slot)) in board.Index())
        {
            // The board is a ring: with 20 slots, number 19 has slot 0 as its neighbour.
            var next = board[(number + 1) % board.Count].Row;
            if (slot.slot_type == nameof(MonopolySlotType.Lucky) && slot.rewards.Count == 0)
                source.Refuse(place, "A lucky slot needs rewards to draw from");
            if (slot.slot_type == nameof(MonopolySlotType.Special) && next.slot_type == slot.slot_type)
                source.Refuse(place, "Two surprise slots lie side by side, so that one leads to the other");
        }
    }
}
