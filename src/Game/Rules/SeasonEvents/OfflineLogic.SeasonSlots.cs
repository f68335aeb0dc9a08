using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// A play of the slot machine stores its prize with the payment. It is granted when the reels have stopped, or at the next start.
public static partial class OfflineLogic
{
    const string SlotPlace = "season_event_slot_machine", RerollPlace = "buy_re_roll_slot_machine";
    const int UsualRerollPrice = 1000, UsualRerollPrize = 100;
    const float UsualRerollChance = 0.01f;

    static readonly SlotMachineRewardSlotType[] s_Symbols =
        [.. Enum.GetValues<SlotMachineRewardSlotType>().Where(symbol => symbol != SlotMachineRewardSlotType.Random)];

    public static int SlotMachineRerollPrice => Math.Max(0, DBHelper.GetConfigInt("slot_machine_reroll_price", UsualRerollPrice));

    /// <summary>A pair whose prize is large enough may turn its last reel once more.</summary>
    public static bool CanRerollSlotMachine() =>
        Festival.slot_machine_play is { is_rerolled: false, symbols: { } shown } play
        && shown.item1 == shown.item2 && shown.item2 != shown.item3
        && DBHelper.GetListDBSeasonEventSlotMachineReward(FestivalCode).Find(row => row.item_id == play.reward_id) is { item_data: [var prize, ..] }
        && prize.amount >= DBHelper.GetConfigInt("minimun_ticket_to_reroll_slot_machine", UsualRerollPrize);

    public static SeasonEventSlotMachinePlayResponse PlaySeasonEventSlotMachine() => PlaySeasonEventSlotMachineMany(1);

    /// <summary>Answers the symbols of the last draw and the prizes of all, which <see cref="GrantSlotMachinePrize"/> pays.</summary>
    public static SeasonEventSlotMachinePlayResponse PlaySeasonEventSlotMachineMany(int quan) => PullLever(new(quan, SlotPlace));

    /// <inheritdoc cref="SpinSeasonEventByAd"/>
    public static SeasonEventSlotMachinePlayResponse PlaySeasonEventSlotMachineByAd() => PullLever(FestivalFee.Ad(SlotPlace));

    /// <summary>Turns the last reel again, for rubies. Only the prize of the last draw is at stake.</summary>
    /// <param name="lastRewardData">The symbols that are shown.</param>
    public static SeasonEventSlotMachinePlayResponse SeasonEventSlotMachineRerollLastColumn(
        SeasonEventSlotMachineRewardData? lastRewardData) => Operation(gameData =>
    {
        if (Festival.slot_machine_play is not { } play || !CanRerollSlotMachine() || !IsSame(play.symbols, lastRewardData))
            return Refuse<SeasonEventSlotMachinePlayResponse>(ErrorCode.NONE);
        if (LacksRuby<SeasonEventSlotMachinePlayResponse>(gameData, SlotMachineRerollPrice, ErrorCode.EVENT_NOT_ENOUGH_RUBY) is { } refusal)
            return refusal;

        DBHelper.DecreaseRuby(gameData, SlotMachineRerollPrice, RerollPlace);
        var pattern = play.symbols.Clone();
        bool isTriple = Dice.Value <= DBHelper.GetConfigFloat("slot_machine_reroll_bingo_chance", UsualRerollChance);
        pattern.item3 = isTriple ? pattern.item2 : SlotMachineRewardSlotType.Random;
        Settle(play, DBHelper.GetListDBSeasonEventSlotMachineReward(FestivalCode).FindLast(row =>
            IsSame(row.data.slot_machine_rewards, pattern)), pattern);
        play.is_rerolled = true;
        return AnswerOf(play);
    });

    /// <summary>Grants the prize that a play has won, once; refuses when none is owed.</summary>
    public static BaseRewardResponse GrantSlotMachinePrize() => WhenDue(gameData =>
    {
        if (Festival.slot_machine_play is not { } play) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        Festival.slot_machine_play = null;
        QLGameLog.LogEvent(QLGameLogCode.season_event_spin, ("reward_id", play.reward_id));
        return Granted(PrizeOf(play), gameData, SlotPlace);
    });

    static SeasonEventSlotMachinePlayResponse PullLever(FestivalFee fee) => Operation(gameData =>
    {
        if (Draw(SeasonEventItemType.SlotMachineReward, fee) is not [.. var earlier, var last])
            return Refuse<SeasonEventSlotMachinePlayResponse>(ErrorCode.NONE);

        if (Festival.slot_machine_play is { } owed) Keep(PrizeOf(owed), gameData, SlotPlace);
        PayFestival(gameData, fee);
        QLGameLog.LogEvent(
            QLGameLogCode.get_season_event_slot_machine, ("location", QLGameLogCode.get_season_event_slot_machine));
        var play = Festival.slot_machine_play = new SlotMachinePlay { earlier = PrizeOf(earlier) };
        Settle(play, last, last.data.slot_machine_rewards ?? new());
        return AnswerOf(play);
    });

    static void Settle(SlotMachinePlay play, DBSeasonEventItem? row, SeasonEventSlotMachineRewardData pattern)
    {
        play.reward_id = row?.item_id ?? "";
        play.last = row is null ? new() : PrizeOf(row);
        play.symbols = Fill(pattern);
    }

    /// <summary>A symbol for each open reel, which none of the reels to its left shows.</summary>
    static SeasonEventSlotMachineRewardData Fill(SeasonEventSlotMachineRewardData pattern)
    {
        var first = Symbol(pattern.item1);
        var second = Symbol(pattern.item2, first);
        return new() { item1 = first, item2 = second, item3 = Symbol(pattern.item3, first, second) };

        static SlotMachineRewardSlotType Symbol(SlotMachineRewardSlotType wanted, params SlotMachineRewardSlotType[] taken) =>
            wanted == SlotMachineRewardSlotType.Random ? Dice.Pick([.. s_Symbols.Except(taken)]) : wanted;
    }

    static bool IsSame(SeasonEventSlotMachineRewardData? one, SeasonEventSlotMachineRewardData? other) =>
        one is not null && other is not null && (one.item1, one.item2, one.item3) == (other.item1, other.item2, other.item3);

    static OfferData PrizeOf(SlotMachinePlay play)
    {
        var all = new OfferData();
        all.AddOffer(play.earlier);
        all.AddOffer(play.last);
        return all;
    }

    static SeasonEventSlotMachinePlayResponse AnswerOf(SlotMachinePlay play) => new()
    {
        success = 1,
        reward_id = play.reward_id,
        reward_offer_data = PrizeOf(play),
        slot_machine_rewards = play.symbols.Clone(),
    };
}
