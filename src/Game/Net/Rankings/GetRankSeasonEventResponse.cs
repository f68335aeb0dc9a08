namespace Gildrun.Net.Rankings;

/// <summary>The answer to a request for a season event's leaderboards.</summary>
public sealed class GetRankSeasonEventResponse : DataResponse<SeasonEventRankData>;
