namespace Gildrun.Data;

/// <summary>Which rewards of a growth-fund step were taken, once and a second time.</summary>
public sealed class GrowthFundItem
{
    public int growthId;
    public bool free_claim;
    public bool fund1_claim;
    public bool fund2_claim;
    public bool free_reclaim;
    public bool fund1_reclaim;
    public bool fund2_reclaim;
}
