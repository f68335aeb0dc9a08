namespace Gildrun.Net.Clans;

/// <summary>A clan with its members.</summary>
public class BaseClanData
{
    public ClanData? clan;
    public List<ClanMember> clanMembers = [];
}
