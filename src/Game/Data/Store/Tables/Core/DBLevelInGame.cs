namespace Gildrun.Data;

/// <summary>The EXP that a hero needs for one level of a run.</summary>
[RefreshedAs("level_ingame")]
public sealed class DBLevelInGame : ConfigRow
{
    public int level;
    public float exp;
    public float exp_endless;
}
