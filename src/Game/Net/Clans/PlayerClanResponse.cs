namespace Gildrun.Net.Clans;

/// <summary>The answer to reading or changing the player's clan tokens.</summary>
public sealed class PlayerClanResponse : DataResponse<PlayerClanPropertyData>;
