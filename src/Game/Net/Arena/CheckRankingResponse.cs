namespace Gildrun.Net.Arena;

/// <summary>The answer to the question how the last arena season ended for the player.</summary>
public sealed class CheckRankingResponse : DataResponse<CheckRankingData>;
