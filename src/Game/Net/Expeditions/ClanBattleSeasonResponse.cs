namespace Gildrun.Net.Expeditions;

/// <summary>The answer to a request for the running expedition season.</summary>
public sealed class ClanBattleSeasonResponse : DataResponse<ClanBattleSeasonData>;
