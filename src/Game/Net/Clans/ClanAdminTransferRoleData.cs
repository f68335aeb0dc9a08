namespace Gildrun.Net.Clans;

/// <summary>A clan's new leader.</summary>
public sealed class ClanAdminTransferRoleData
{
    public ClanMember? clanAdmin;
}
