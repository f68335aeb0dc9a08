using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The stones that one socket can take, the one that it holds first. Those in the other sockets stay there.</summary>
public sealed class PopupEquipAlchemyStone : SingletonPopup<PopupEquipAlchemyStone>
{
    [Child] AlchemyEquipItemAdapter m_AlchemyEquipAdapter = null!;
    [Child] SceneObject m_Empty = null!;

    Action? m_GoBack;

    /// <param name="currentUid">Empty for an empty socket.</param>
    /// <param name="goBack">Opens the page again from which the player came, when he chooses nothing.</param>
    public void ShowItem(AlchemySlotType slot, string currentUid, Action? goBack = null)
    {
        Show();
        m_GoBack = goBack;
        var elsewhere = DBHelper.GetListEquippedAlchemyStonesWithoutNull().FindAll(stone => stone.m_Uid != currentUid);
        m_AlchemyEquipAdapter.SetItems(Stones.Listed(EquipmentSortType.ERarity)
            .Where(stone => stone.m_EquipType == Stones.KindOf(slot) && !elsewhere.Exists(worn => worn.m_Uid == stone.m_Uid))
            .Select(stone => new AlchemyEquipListItemModel(
                stone,
                IsEquipped: stone.m_Uid == currentUid,
                IsBarred: elsewhere.Exists(worn => worn.m_NameCode == stone.m_NameCode),
                Equip: () => Equip(stone, slot)))
            .OrderByDescending(choice => choice.IsEquipped)
            .ThenBy(choice => choice.IsBarred));
        m_Empty.SetActive(m_AlchemyEquipAdapter.Data.Count == 0);
    }

    public void OnClickGetMoreStone() => Shortage.Show(Price.Of(RewardType.alchemy_stone, 1));

    public void ClickClose()
    {
        RemovePopup();
        m_GoBack?.Invoke();
    }

    void Equip(AlchemyStoneModel stone, AlchemySlotType slot)
    {
        if (!IsShowing()) return;

        RemovePopup();
        AlchemyHelper.DoEquip(stone, slot);
    }
}
