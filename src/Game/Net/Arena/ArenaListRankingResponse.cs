namespace Gildrun.Net.Arena;

/// <summary>The answer to a request for the arena's ranking.</summary>
public sealed class ArenaListRankingResponse : DataResponse<ArenaListRankingData>;
