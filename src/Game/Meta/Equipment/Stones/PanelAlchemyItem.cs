using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>All of the player's stones, by grade or by kind.</summary>
public sealed class PanelAlchemyItem : SingletonPopup<PanelAlchemyItem>
{
    [Child] AlchemySlotItemGridAdapter m_AlchemyListAdapter = null!;
    [Child] Label txtSort = null!;
    [Child] SceneObject m_Empty = null!;

    EquipmentSortType m_SortType = EquipmentSortType.ERarity;

    public override void Show()
    {
        base.Show();
        Fill();
    }

    public void ClickSort()
    {
        m_SortType = m_SortType == EquipmentSortType.ERarity ? EquipmentSortType.ESlot : EquipmentSortType.ERarity;
        Fill();
        m_AlchemyListAdapter.List.ScrollTo(0);
    }

    void Fill()
    {
        txtSort.Term = m_SortType == EquipmentSortType.ERarity ? "Equipment/by_rarity" : "Equipment/by_slot";
        var slots = DBHelper.GetPlayerEquipment();
        m_AlchemyListAdapter.SetItems(Stones.Listed(m_SortType)
            .Select(stone => new AlchemySlotItemModel(stone, ShowStone, HeroUtils.IsEquippedAlchemy(stone.m_Uid, slots))));
        m_Empty.SetActive(m_AlchemyListAdapter.Data.Count == 0);
    }

    // Its page takes the "new" mark off.
    void ShowStone(AlchemyStoneModel? stone)
    {
        AlchemyHelper.ShowStone(stone);
        Fill();
    }
}
