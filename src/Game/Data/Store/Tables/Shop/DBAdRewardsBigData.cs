namespace Gildrun.Data.Store.Tables.Shop;

/// <summary>How a big ad prize grows with the chapter.</summary>
public sealed class DBAdRewardsBigData
{
    public float bonus_by_chapter;
}
