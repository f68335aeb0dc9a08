namespace Gildrun.Net.Account;

/// <summary>The answer to downloading or wiping the player's data.</summary>
[AllOrNothing]
public sealed class LoadAllGearsResponse : DataResponse<GearsData>;
