namespace Gildrun.Net.Arena;

/// <summary>One tier of the arena and the places that belong to it.</summary>
public sealed class ArenaRankingData
{
    public int id;
    public string rank_name = "";
    public string name_code = "";
    public int is_actived;
    public int rank_min;
    public int rank_max;
}
