namespace Gildrun.Net.Economy;

/// <summary>The answer to claiming a task of the battle pass.</summary>
public sealed class ClaimBPTaskResponse : DataResponse<BaseRewardData>;
