namespace Gildrun.Data.Store.Tables.Equipment;

/// <summary>The rewards that an item is kept out of.</summary>
public class DBEquipmentData
{
    public int exclude_select_chest;
    public int exclude_get_random;
}
