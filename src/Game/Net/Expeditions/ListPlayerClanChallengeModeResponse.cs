namespace Gildrun.Net.Expeditions;

/// <summary>The expedition entries of all members of a clan.</summary>
public sealed class ListPlayerClanChallengeModeResponse : DataResponse<List<PlayerClanChallengeModeData>>;
