namespace Gildrun.Net.Economy;

/// <summary>The answer to claiming the day's gift of the weekly calendar.</summary>
public sealed class ClaimDailyGiftResponse : DataResponse<BaseRewardData>;
