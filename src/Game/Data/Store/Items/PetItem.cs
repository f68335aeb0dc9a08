namespace Gildrun.Data.Store.Items;

/// <summary>A pet inside a reward bundle.</summary>
public sealed class PetItem : BundleItem
{
    public string? name_code;
    public int special;
    public int level;
    public string? flevel;
    public bool is_merge_material;

    public PetItem() { }
}
