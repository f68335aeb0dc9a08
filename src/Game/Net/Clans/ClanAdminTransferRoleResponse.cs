namespace Gildrun.Net.Clans;

/// <summary>The answer to handing over the lead of a clan.</summary>
public sealed class ClanAdminTransferRoleResponse : DataResponse<ClanAdminTransferRoleData>;
