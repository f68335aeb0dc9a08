namespace Gildrun.Net.Expeditions;

/// <summary>The answer to reading, making or changing the player's expedition entry.</summary>
public sealed class PlayerClanChallengeModeResponse : DataResponse<PlayerClanChallengeModeData>;
