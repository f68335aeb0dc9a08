namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to one play of the lottery, with the slot that won.</summary>
public sealed class SeasonEventLotteryPlayResponse : DataResponse<BaseRewardData>
{
    public int reward_slot;
    public string reward_id = "";
}
