using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Equipment;

/// <summary>The bag, behind More.</summary>
static class InventoryDoor
{
    public static HomeDoor Row => new(GameFeature.None, DoorPlace.More, "btnInventory")
    {
        Open = () => PopupInventory.Open(),
        Badge = HomeDoor.When(InventoryMgr.HasConsumableItem),
        Cell = 0,
        Ungated = true,
        Icon = "Images/Home/btnInventory",
        Caption = "Home/inventory_title",
    };
}
