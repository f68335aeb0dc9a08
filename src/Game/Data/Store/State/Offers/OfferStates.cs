namespace Gildrun.Data;

/// <summary>The last value of each event that can trigger a limited offer.</summary>
public sealed class LimitedOfferUserData
{
    public Dictionary<string, string> trigger_limited_offer = [];
}

/// <summary>What is on offer for ads, and the ads watched towards it.</summary>
public sealed class OfferAdHeroData
{
    public string current_ad_hero_offer = "";
    public int current_hero_offer_ad_watched;
}

/// <summary>The gold pack on offer (0: none), and how many were bought.</summary>
public sealed class OfferGoldData
{
    public int offer_gold_pack;
    public int current_buy;
}
