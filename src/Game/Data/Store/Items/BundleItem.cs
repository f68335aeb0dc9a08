namespace Gildrun.Data;

/// <summary>A piece of gear, a stone or a pet inside a reward bundle; one without a name is drawn at random when it is granted.</summary>
public abstract class BundleItem
{
    public int rarity = -1;

    /// <summary>Under this key a random item that was drawn beforehand is kept.</summary>
    public string? key;

    /// <summary>A voucher that lets the player choose, in place of the item.</summary>
    public bool select_item;

    public BundleItem Copy() => (BundleItem)MemberwiseClone();
}
