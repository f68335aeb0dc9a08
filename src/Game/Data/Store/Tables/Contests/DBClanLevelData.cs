namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>What a clan level adds to the privileges of the levels below.</summary>
public sealed class DBClanLevelData
{
    public List<ClanLevelPrivilege> privileges = [];
}
