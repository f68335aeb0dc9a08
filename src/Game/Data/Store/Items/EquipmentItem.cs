namespace Gildrun.Data;

/// <summary>A piece of gear inside a reward bundle.</summary>
public sealed class EquipmentItem : BundleItem
{
    public string? e_name_code;
    public int special;
    public int level;

    /// <summary>The rule for the level of a piece that is drawn beforehand.</summary>
    public string? flevel;

    public string? slot_type;
    public bool is_merge_material;

    public EquipmentItem() { }

    public EquipmentItem(EquipmentModel equipment)
    {
        e_name_code = equipment.m_NameCode;
        special = equipment.special;
        level = equipment.m_Level;
        rarity = equipment.m_Rarity;
        slot_type = equipment.m_Type.ToString();
        is_merge_material = equipment.m_IsMergeMaterial;
    }
}
