namespace Gildrun.Net.Endless;

/// <summary>The answer to a request for the player's endless place in a time frame.</summary>
public sealed class GetRankEndlessResponse : DataResponse<EndlessRankData>;
