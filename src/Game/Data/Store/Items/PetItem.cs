/*
 * Flattens a PetModel into plain fields for a bundle; rarity goes to an inherited member, and
 * flevel stays null until someone sets it.
 */
namespace Gildrun.Data;

/// <summary>A pet inside a reward bundle.</summary>
public sealed class PetItem : BundleItem
{
    public string? name_code;
    public int special;
    public int level;
    public string? flevel;
    public bool is_merge_material;

    public PetItem() { }

    public PetItem(PetModel pet)
    {
        name_code = pet.m_Namecode;
        special = pet.special;
        level = pet.m_Level;
        rarity = pet.m_Rarity;
        is_merge_material = pet.m_IsMergeMaterial;
    }
}
