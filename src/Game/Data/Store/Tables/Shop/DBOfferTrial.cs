namespace Gildrun.Data.Store.Tables.Shop;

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
