namespace Gildrun.Data.Store.Tables.Shop;

/// <summary>The hero that a trial lends.</summary>
public sealed class OfferTrialHero
{
    public string hero_name_code = "";
    public int evolve = 1;
    public int min_level = 1;
}
