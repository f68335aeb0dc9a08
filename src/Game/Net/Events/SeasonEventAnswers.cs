using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The answer to claiming the season event's gift.</summary>
public sealed class ClaimSeasonEventGift : DataResponse<BaseRewardData>;

/// <summary>The answer to a lucky spin.</summary>
public sealed class SeasonEventSpinResponse : DataResponse<BaseRewardData>
{
    public string reward_id = "";
}

/// <summary>The answer to playing the slot machine, with the symbols to show.</summary>
public sealed class SeasonEventSlotMachinePlayResponse : DataResponse<BaseRewardData>
{
    public OfferData? reward_offer_data;
    public string reward_id = "";
    public SeasonEventSlotMachineRewardData? slot_machine_rewards;
}

/// <summary>The answer to turning the wheel of fortune.</summary>
public sealed class SeasonEventWheelOfFortuneResponse : DataResponse<BaseRewardData>
{
    public string reward_id = "";
}

/// <summary>The answer to one play of the lottery, with the slot that won.</summary>
public sealed class SeasonEventLotteryPlayResponse : DataResponse<BaseRewardData>
{
    public int reward_slot;
    public string reward_id = "";
}

/// <summary>The answer to several plays of the lottery, with the winning slots in order.</summary>
public sealed class SeasonEventLotteryPlayManyResponse : DataResponse<BaseRewardData>
{
    public List<int> reward_slot = [];
    public string reward_id = "";
}

/// <summary>The answer to claiming a lottery ticket.</summary>
public sealed class SeasonEventClaimLotteryTicket : DataResponse<BaseRewardData>;

/// <summary>The answer to claiming a line of the lottery, which may start the board anew.</summary>
public sealed class SeasonEventClaimLotteryReward : DataResponse<BaseRewardData>
{
    public bool resetRound;
}

/// <summary>The answer to claiming every finished line of the lottery.</summary>
public sealed class SeasonEventClaimAllLotteryRewards : DataResponse<BaseRewardData>;

/// <summary>The answer to closing the books of a festival, with what it has paid for.</summary>
public sealed class FestivalEndResponse : DataResponse<BaseRewardData>
{
    /// <summary>Those in the purse, and those in prizes that had not been picked up.</summary>
    public int tokens;
    public int gold_for_tokens;

    /// <summary>In his purse: those in prizes that had not been picked up he has never seen.</summary>
    public bool had_coins;

    public int chests;
    public int lines;

    /// <summary>Prizes for a number of days in the guest book.</summary>
    public int days;
}
