namespace Gildrun.Net.Arena;

/// <summary>The answer to a request for the player's past arena fights.</summary>
public sealed class GetArenaRecordResponse : DataResponse<GetArenaRecordData>;
