using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>What follows a click on a stone in the circle: its page, and then whatever the player chose there.</summary>
public static class AlchemyHelper
{
    public static async Task ClickAlchemyItem(AlchemyStoneModel stone, AlchemySlotType slot)
    {
        switch (await PopupAlchemyStoneDetail.OpenAsync(stone, showActionBtn: true))
        {
            case PopupEquipmentAction.None: Messages.Post(GameEvent.EVENT_POPUP_DETAIL_CLOSE); break;
            case PopupEquipmentAction.UnEquip: DoUnEquip(stone); break;
            case PopupEquipmentAction.Replace: DoReplace(stone, slot); break;
        }
    }

    /// <summary>The page of a stone, only to read.</summary>
    public static void ShowStone(AlchemyStoneModel? stone)
    {
        if (stone is not null) PopupAlchemyStoneDetail.OpenAsync(stone, showActionBtn: false).Forget("The page of a stone");
    }

    public static void DoEquip(AlchemyStoneModel stone, AlchemySlotType slot) => EquipmentHelper.ShowWorn(OfflineLogic.DoEquip(stone, slot));

    public static void DoUnEquip(AlchemyStoneModel stone) => EquipmentHelper.ShowWorn(OfflineLogic.DoUnEquip(stone));

    public static void DoReplace(AlchemyStoneModel stone, AlchemySlotType slot) =>
        PopupEquipAlchemyStone.getInstance().ShowItem(
            slot, stone.m_Uid, goBack: () => ClickAlchemyItem(stone, slot).Forget("The page of a stone"));
}
