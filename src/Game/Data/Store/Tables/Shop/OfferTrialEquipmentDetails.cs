namespace Gildrun.Data.Store.Tables.Shop;

/// <summary>One piece that a trial lends.</summary>
public sealed class OfferTrialEquipmentDetails
{
    public string equip_name_code = "";
    public int rarity;
    public int min_level = 1;
}
