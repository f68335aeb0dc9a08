namespace Gildrun.Net.Clans;

/// <summary>The answer to removing a member from a clan.</summary>
public sealed class AdminKickMemberResponse : DataResponse<AdminKickMemberData>;
