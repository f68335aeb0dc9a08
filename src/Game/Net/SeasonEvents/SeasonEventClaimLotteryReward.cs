namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to claiming a line of the lottery, which may start the board anew.</summary>
public sealed class SeasonEventClaimLotteryReward : DataResponse<BaseRewardData>
{
    public bool resetRound;
}
