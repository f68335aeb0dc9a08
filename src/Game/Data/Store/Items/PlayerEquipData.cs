namespace Gildrun.Data.Store.Items;

/// <summary>An item, pet or hero as other players get to see it; a hero's rarity is its evolution stage.</summary>
public sealed class PlayerEquipData
{
    public string name_code = "";
    public int level;
    public int rarity;
}
