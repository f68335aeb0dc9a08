namespace Gildrun.Data.Store.Tables.Shop;

/// <summary>The price of an ad-reward step that is bought, and how its amount grows with the chapter.</summary>
public sealed class AdRewardsData
{
    public int price_ruby;
    public float bonus_by_chapter;
}
