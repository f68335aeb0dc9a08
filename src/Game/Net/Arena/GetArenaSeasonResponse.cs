namespace Gildrun.Net.Arena;

/// <summary>The answer to a request for a season of the arena.</summary>
public sealed class GetArenaSeasonResponse : DataResponse<GetArenaSeasonData>;
