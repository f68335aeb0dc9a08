/*
 * Holds a season's dates as text that starts empty, so parse them with care for "".
 */
namespace Gildrun.Net.Expeditions;

/// <summary>One season of the clan expedition.</summary>
public sealed class ClanBattleSeasonData
{
    public int id;
    public int season_number;
    public string from = "";
    public string to = "";
    public int is_actived;
    public string createdAt = "";
    public string updatedAt = "";
}
