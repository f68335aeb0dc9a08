namespace Gildrun.Net.Economy;

/// <summary>The answer to claiming a daily reward.</summary>
public sealed class ClaimDailyRewardResponse : DataResponse<BaseRewardData>;
