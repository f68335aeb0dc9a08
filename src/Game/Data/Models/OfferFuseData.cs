namespace Gildrun.Data;

/// <summary>The offer of the third piece to two that the player holds.</summary>
public sealed class OfferFuseData
{
    public required DBShopItem shopItem;
    public DBGachaBox? gachaBox;
    public int rarity;
    public string itemNameCode = "";

    /// <summary>The uid of one of the two pieces, under which the offer's start is stored.</summary>
    public string equipmentKey = "";

    public OfferData GetOfferData() =>
        new() { equipments = [new EquipmentItem { e_name_code = itemNameCode, level = 1, rarity = rarity }] };
}
