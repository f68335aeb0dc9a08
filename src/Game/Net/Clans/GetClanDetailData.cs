namespace Gildrun.Net.Clans;

/// <summary>A clan with its members and its leader.</summary>
public sealed class GetClanDetailData : BaseClanData
{
    public ClanMember? clanAdmin;
}
