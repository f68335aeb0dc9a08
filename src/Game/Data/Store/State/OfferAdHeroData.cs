namespace Gildrun.Data.Store.State;

/// <summary>The hero on offer for ads, and the ads watched towards it.</summary>
public sealed class OfferAdHeroData
{
    public string current_ad_hero_offer = "";
    public int current_hero_offer_ad_watched;
}
