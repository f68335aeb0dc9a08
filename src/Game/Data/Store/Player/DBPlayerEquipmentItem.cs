namespace Gildrun.Data;

/// <summary>A piece of gear, or of merge material, that the player owns.</summary>
public sealed class DBPlayerEquipmentItem : OwnedRow
{
    public int level;
    public int rarity;
    public string e_name_code = "";

    public bool IsMergeMaterial() => EquipmentModel.NamesMergeMaterial(e_name_code);
}
