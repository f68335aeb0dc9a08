namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>A clan boss; the first row is the current one.</summary>
[RefreshedAs("clan_boss_battle")]
public sealed class DBClanBossBattle : ConfigRow
{
    public int season_number;
    public string name_code = "";
    public string battle_name = "";
    public string battle_map_name = "";
    public string island = "";
    public DBClanBossBattleData data = new();
}
