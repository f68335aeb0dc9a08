namespace Gildrun.Net.Expeditions;

/// <summary>The answer to reading, making or changing a clan's expedition entry.</summary>
public sealed class ClanChallengeModeResponse : DataResponse<ClanChallengeModeData>;
