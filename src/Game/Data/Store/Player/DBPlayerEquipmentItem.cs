namespace Gildrun.Data;

/// <summary>A piece of gear, or of merge material, that the player owns.</summary>
public sealed class DBPlayerEquipmentItem : PlayerRow
{
    public int level;
    public int rarity;

    /// <summary>1 until the player has looked at it.</summary>
    public int onNew;

    public string e_name_code = "";

    public bool IsMergeMaterial() => EquipmentModel.NamesMergeMaterial(e_name_code);
}
