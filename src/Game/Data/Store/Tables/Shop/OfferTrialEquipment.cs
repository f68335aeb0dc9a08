/*
 * Holds one optional piece for each of six gear slots; a slot that the data leaves out stays null,
 * so readers must check it.
 */
namespace Gildrun.Data.Store.Tables.Shop;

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
