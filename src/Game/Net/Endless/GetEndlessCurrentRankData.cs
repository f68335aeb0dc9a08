namespace Gildrun.Net.Endless;

/// <summary>The answer to a request for the current or the most recent endless ranking.</summary>
public sealed class GetEndlessCurrentRankData : DataResponse<EndlessCurrentRankData>;
