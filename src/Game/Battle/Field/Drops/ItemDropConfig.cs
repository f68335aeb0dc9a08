using Gildrun.Data;

namespace Gildrun.Battle.Field;

/// <summary>One row of a drop table.</summary>
public sealed class ItemDropConfig
{
    public BoxItem itemDrop;
    public string itemType = "";
    public int rarity, min, max;

    /// <summary>The gacha box that an item reward is drawn from.</summary>
    public string tag = "";

    public float rate;
}
