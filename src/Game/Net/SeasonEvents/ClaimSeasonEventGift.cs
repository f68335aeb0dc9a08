namespace Gildrun.Net.SeasonEvents;

/// <summary>The answer to claiming the season event's gift.</summary>
public sealed class ClaimSeasonEventGift : DataResponse<BaseRewardData>;
