/*
 * Plain fields for one arena season, carried as the data of GetArenaSeasonResponse.
 */
namespace Gildrun.Net.Arena;

/// <summary>One season of the arena.</summary>
public sealed class GetArenaSeasonData
{
    public int id;
    public int season_number;
    public int is_actived;
    public int is_send_reward;
    public DateTime from;
    public DateTime to;
}
