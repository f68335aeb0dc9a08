namespace Gildrun.Net.Clans;

/// <summary>The players who wait to join a clan.</summary>
public sealed class GetListRequestJoinData
{
    public List<ClanMember> listRequestJoin = [];
}
