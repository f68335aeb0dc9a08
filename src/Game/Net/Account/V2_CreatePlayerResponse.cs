namespace Gildrun.Net.Account;

/// <summary>The answer to the registration of a guest.</summary>
public sealed class V2_CreatePlayerResponse : DataResponse<CreatePlayerResponseData>;
