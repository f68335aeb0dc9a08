/*
 * Carries a season's number and dates; data starts as null, so check it before reading the
 * season's perk rules.
 */
namespace Gildrun.Net.Endless;

/// <summary>One endless season.</summary>
public sealed class EndlessSeasonInfoData
{
    public int id;
    public int season_number;
    public DateTime start_date;
    public DateTime end_date;
    public DateTime createdAt;
    public DateTime updatedAt;
    public EndlessSeasonInfoData_Smaller? data;
}
