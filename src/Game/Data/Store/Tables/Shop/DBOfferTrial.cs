namespace Gildrun.Data;

/// <summary>A trial run with the hero of a shop offer.</summary>
[RefreshedAs("offer_trial")]
public sealed class DBOfferTrial : ConfigRow
{
    public string name_code = "";
    public string shop_name_code = "";
    public OfferTrialHero? hero;
    public OfferTrialEquipment? equipment;
    public Dictionary<string, float>? data;

    public override string getId() => name_code;
}

/// <summary>The hero that a trial lends.</summary>
public sealed class OfferTrialHero
{
    public string hero_name_code = "";
    public int evolve = 1;
    public int min_level = 1;
}

/// <summary>The gear that a trial lends.</summary>
public sealed class OfferTrialEquipment
{
    public OfferTrialEquipmentDetails? weapon;
    public OfferTrialEquipmentDetails? helmet;
    public OfferTrialEquipmentDetails? gloves;
    public OfferTrialEquipmentDetails? armor;
    public OfferTrialEquipmentDetails? belt;
    public OfferTrialEquipmentDetails? boots;
}

/// <summary>One piece that a trial lends.</summary>
public sealed class OfferTrialEquipmentDetails
{
    public string equip_name_code = "";
    public int rarity;
    public int min_level = 1;
}
