/*
 * Identifies a talent level by name and level together: upgrade_name "hp" at level 3 gives "hp_3".
 */
namespace Gildrun.Data;

/// <summary>One level of a talent.</summary>
[RefreshedAs("upgrade")]
public sealed class DBUpgrade : ConfigRow
{
    public string upgrade_name = "";
    public int level;
    public DBStat stat = new();

    public override string getId() => $"{upgrade_name}_{level}";
}
