namespace Gildrun.Net.Endless;

/// <summary>The answer to a request for the running endless season.</summary>
public sealed class EndlessSeasonInfoResponse : DataResponse<EndlessSeasonInfoData>;
