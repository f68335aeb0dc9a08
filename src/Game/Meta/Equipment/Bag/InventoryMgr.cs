using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>Knows whether something in the bag waits to be used.</summary>
public static class InventoryMgr
{
    public static bool HasConsumableItem() => DBHelper.State.CountTotalConsumableItems() > 0;
}
