namespace Gildrun.Net.Expeditions;

/// <summary>The ranking of one clan's members in the expedition.</summary>
public sealed class ClanMemberRankingResponse : DataResponse<List<ClanExpeditionMemberRanking>>;
