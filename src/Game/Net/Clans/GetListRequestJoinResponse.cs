namespace Gildrun.Net.Clans;

/// <summary>The answer to listing, accepting or rejecting requests to join.</summary>
public sealed class GetListRequestJoinResponse : DataResponse<GetListRequestJoinData>;
