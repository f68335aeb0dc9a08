namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>A tier of the arena.</summary>
[RefreshedAs("pvp_ranking")]
public sealed class DBArenaRanking : ConfigRow
{
    public int rank_min;
    public int rank_max;
    public string name_code = "";
}
