namespace Gildrun.Data.Store.Items;

/// <summary>What the bag is sorted by.</summary>
public enum EquipmentSortType
{
    ERarity,
    ESlot,
    ELevel,
}
