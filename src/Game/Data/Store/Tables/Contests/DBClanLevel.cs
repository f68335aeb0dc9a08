namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>A clan level, reached at <see cref="low"/> clan EXP and left at <see cref="high"/>.</summary>
[RefreshedAs("clan_level")]
public sealed class DBClanLevel : ConfigRow
{
    public int level;
    public int xp;
    public int low;
    public int high;
    public string clan_frame = "";
    public DBClanLevelData data = new();
}
