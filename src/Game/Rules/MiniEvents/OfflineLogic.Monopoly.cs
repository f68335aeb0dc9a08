using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// A roll of the dice board decides, pays and stores all at once; the page only replays it.
public static partial class OfflineLogic
{
    /// <summary>Throws the die for a token, or for an ad that the caller has shown.</summary>
    public static MonopolyRollResponse RollMonopoly(MonopolyBoard board, bool byAd = false)
    {
        var before = DBHelper.State.mini_event_monopoly_data;
        var (slot, tokens) = (before.current_slot, before.mini_event_monopoly_token);
        var answer = Report(Operation(gameData => MiniEventUtils.GetPlaysLeft(MiniEventType.Monopoly) < 1
            ? Refuse<MonopolyRollResponse>(ErrorCode.NONE)
            : PayForPlay<MonopolyRollResponse>(gameData, MiniEventType.Monopoly, byAd) ?? Walk(gameData, board, board.Throw(slot))));
        if (answer.success > 0)
        {
            var first = answer.steps[0];
            QLGameLog.LogEvent(QLGameLogCode.mini_event_monopoly_play,
                ("current_day", DBHelper.GetCurrentMiniEventDay(MiniEventType.Monopoly)), ("dice_number", answer.dice_number),
                ("before_roll_slot", slot), ("after_roll_slot", first.Slot), ("slot_type", board[first.Slot].Type),
                ("before_roll_token", tokens), ("after_roll_token", tokens - (byAd ? 0 : 1)),
                ("mini_event_monopoly_cumulative_roll", DBHelper.State.mini_event_monopoly_data.current_cumulative_spins));
        }
        return answer;
    }

    /// <summary>Goes as far as the player likes, for a die that does as it is told. It may stop on a jackpot.</summary>
    public static MonopolyRollResponse ChooseMonopolyFace(MonopolyBoard board, int face)
    {
        var before = DBHelper.State.mini_event_monopoly_data;
        var (slot, dice) = (before.current_slot, before.mini_event_monopoly_elective_dice);
        var answer = Report(Operation(gameData =>
        {
            if (MiniEventUtils.GetPlaysLeft(MiniEventType.Monopoly) < 1
                || MiniEventUtils.GetRecord(MiniEventType.Monopoly) is not { } record || face is < 1 or > 6)
                return Refuse<MonopolyRollResponse>(ErrorCode.NONE);
            if (dice < 1) return Refuse<MonopolyRollResponse>(ErrorCode.MINI_EVENT_NOT_ENOUGH_TOKEN);

            record.today_play++;
            DBHelper.DecreaseMiniEventMonopolyElectiveDice(gameData, 1, "mini_event_monopoly");
            return Walk(gameData, board, face);
        }));
        if (answer.success > 0)
        {
            var first = answer.steps[0];
            QLGameLog.LogEvent(QLGameLogCode.mini_event_monopoly_select_dice_play,
                ("current_day", DBHelper.GetCurrentMiniEventDay(MiniEventType.Monopoly)), ("dice_number", face),
                ("before_select_slot", slot), ("after_select_slot", first.Slot), ("slot_type", board[first.Slot].Type),
                ("before_roll_elective_dice", dice), ("after_roll_elective_dice", dice - 1),
                ("mini_event_monopoly_cumulative_roll", DBHelper.State.mini_event_monopoly_data.current_cumulative_spins));
        }
        return answer;
    }

    // The ranking hears of laps that are on the disk.
    static MonopolyRollResponse Report(MonopolyRollResponse answer)
    {
        if (answer is { success: > 0, laps: > 0 }) MiniEventRanking.Of(MiniEventType.Monopoly).Add(answer.laps);
        return answer;
    }

    static MonopolyRollResponse Walk(DBGameData gameData, MonopolyBoard board, int face)
    {
        var state = gameData.data.mini_event_monopoly_data;
        var answer = new MonopolyRollResponse { success = 1, dice_number = face };
        Go(face, SpinMoveDirection.Forward);

        // A surprise leads one step on or back, which may be onto another.
        while (board[state.current_slot].Type == MonopolySlotType.Special) Go(1, MonopolyBoard.DrawStep());

        var place = board[state.current_slot];
        if (place.Type is MonopolySlotType.None or MonopolySlotType.Start || place.Rewards.Count == 0) return answer;

        answer.data = Keep(
            ItemRewardDataConfig.ConvertListRewardConfigToOfferData(place.Rewards), gameData, "monopoly_slot_reward",
            Details(
                ("event_day", DBHelper.GetCurrentMiniEventDay(MiniEventType.Monopoly)), ("slot_type", place.Type),
                ("slot_number", state.current_slot)));
        return answer;

        void Go(int slots, SpinMoveDirection direction)
        {
            bool isForward = direction == SpinMoveDirection.Forward;
            int slot = MonopolyBoard.Wrap(state.current_slot + (isForward ? slots : -slots));
            if (isForward && slot < state.current_slot)
            {
                state.current_cumulative_spins++;
                answer.laps++;
            }
            state.current_slot = slot;
            answer.steps.Add(new MonopolyStep(slot, direction));
        }
    }
}
