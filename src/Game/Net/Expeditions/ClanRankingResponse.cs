namespace Gildrun.Net.Expeditions;

/// <summary>The ranking of clans at one difficulty of the expedition.</summary>
public sealed class ClanRankingResponse : DataResponse<List<ClanExpeditionRanking>>;
