using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>Three stones of one name and rarity.</summary>
public sealed class ListFuseSlotAlchemy : ListFuseSlot<AlchemyStoneModel>
{
    /// <summary>How many the player has of each kind.</summary>
    public Dictionary<string, int> Counts { get; set; } = [];

    public override EquipmentMergeInputRequire Rule =>
        new(m_RequireSameNameCode: true, EquipmentUtils.SetSize - 1, (ItemRarity)(First?.m_Rarity ?? 0));

    public override bool Suggests(AlchemyStoneModel item) =>
        Counts.GetValueOrDefault(EquipmentUtils.CountKey(item.m_NameCode, item.m_Rarity)) >= EquipmentUtils.SetSize;

    protected override bool Fits(AlchemyStoneModel item) =>
        First is not { } first || (first.m_NameCode, first.m_Rarity) == (item.m_NameCode, item.m_Rarity);
}
