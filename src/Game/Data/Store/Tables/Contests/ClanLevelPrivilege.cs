namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>One privilege of a clan level.</summary>
public sealed class ClanLevelPrivilege
{
    public string stat_type = "";
    public float stat_value;
}
