namespace Gildrun.Net.Clans;

/// <summary>The answer to a request for a clan member's profile.</summary>
public sealed class GetDetailMemberInfoResponse : DataResponse<GetDetailMemberInfoData>;
