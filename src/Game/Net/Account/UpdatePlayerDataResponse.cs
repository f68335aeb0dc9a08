namespace Gildrun.Net.Account;

/// <summary>The answer to a change of the player's fields.</summary>
public sealed class UpdatePlayerDataResponse : DataResponse<PlayerData>;
