namespace Gildrun.Net.Clans;

/// <summary>The answer to a request for a clan's details.</summary>
public sealed class GetClanDetailResponse : DataResponse<GetClanDetailData>;
