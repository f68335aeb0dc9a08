namespace Gildrun.Net.Endless;

/// <summary>The answer to a request for the player's endless entry.</summary>
public sealed class EndlessPlayerInfoResponse : DataResponse<EndlessUserInfo>;
