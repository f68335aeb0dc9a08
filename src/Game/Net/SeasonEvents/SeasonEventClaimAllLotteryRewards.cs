namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to claiming every finished line of the lottery.</summary>
public sealed class SeasonEventClaimAllLotteryRewards : DataResponse<BaseRewardData>;
