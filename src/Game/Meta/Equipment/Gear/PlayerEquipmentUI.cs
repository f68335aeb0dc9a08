using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>What the player wears; a click on a piece opens its page.</summary>
public sealed class PlayerEquipmentUI : GearSlots
{
    static readonly string[] s_Changes =
        [GameEvent.EVENT_RELOAD_EQUIPMENT_ID, GameEvent.EVENT_SHOP_CLOSE, GameEvent.EVENT_BUY_MORE_GOLD, GameEvent.UPDATE_MONEY];

    bool m_IsOwnedHero;

    /// <summary>The slots are the same for all heroes, but one who is not owned wears nothing.</summary>
    public void LoadData(HeroModel hero)
    {
        m_IsOwnedHero = hero.m_IsUnlock;
        UpdateSlotEquipmentsStatus();
    }

    public void UpdateSlotEquipmentsStatus() => Fill(Worn, gear => EquipmentHelper.ClickEquipment(gear, isEquipped: true));

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, UpdateSlotEquipmentsStatus);
    }

    protected override void OnDisable() => Messages.Remove(this);

    EquipmentModel? Worn(EquipmentType type) =>
        m_IsOwnedHero ? DBHelper.GetPlayerEquipmentItemByUid(DBHelper.GetPlayerEquipment().GetItem(EquipmentUtils.SlotOf(type))) : null;
}
