namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>The lives and the time of a clan boss.</summary>
public sealed class DBClanBossBattleData
{
    public int power_scale_offset;
    public int boss_lives;
    public float time_fight;
}
