namespace Gildrun.Net.Rankings;

/// <summary>The answer to a request for a mini event's leaderboard.</summary>
public sealed class GetRankMiniEventResponse : DataResponse<MiniEventRankData>;
