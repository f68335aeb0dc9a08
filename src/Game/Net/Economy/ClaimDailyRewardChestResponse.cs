namespace Gildrun.Net.Economy;

/// <summary>The answer to claiming a chest of the daily rewards.</summary>
public sealed class ClaimDailyRewardChestResponse : DataResponse<BaseRewardData>;
