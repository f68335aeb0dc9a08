namespace Gildrun.Data.Store.Items;

/// <summary>What a voucher lets the player choose.</summary>
public enum ChestSelectItemType
{
    Equipment,
    AlchemyStone,
    HeroShard,
    Pet,
}
