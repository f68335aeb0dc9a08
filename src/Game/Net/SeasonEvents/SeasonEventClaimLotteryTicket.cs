namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to claiming a lottery ticket.</summary>
public sealed class SeasonEventClaimLotteryTicket : DataResponse<BaseRewardData>;
