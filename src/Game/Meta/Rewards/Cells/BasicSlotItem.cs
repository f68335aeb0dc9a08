using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.Meta.Rewards;

/// <summary>The cell of a piece of gear, or of the slot that waits for one.</summary>
public sealed class BasicSlotItem : SlotItem
{
    /// <summary>The slot that it shows while it is empty.</summary>
    public EquipmentType equipmentType = EquipmentType.weapon;

    /// <summary>Its own copy.</summary>
    public EquipmentModel? equipmentModel { get; private set; }

    public Action<EquipmentModel?>? ActionClickEquipment { get; set; }

    public void SetEquipmentModel(EquipmentModel? model)
    {
        equipmentModel = model?.Clone();
        if (model is not null)
        {
            Object.Name = $"Item{model.m_NameCode}";
            equipmentType = model.m_Type;
        }
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (equipmentModel is not { } gear)
        {
            Draw(default, equipmentType);
            return;
        }
        if (!SetConfigEquipment(gear.m_NameCode, gear.m_Rarity)) return;

        ShowLevel(gear.m_Level);
        ShowSTier(gear.special > 0);
        if (!only_for_show && !gear.m_IsMergeMaterial) CheckShowEquipmentNotiStatus(gear);
    }

    /// <summary>Shows gear that nobody owns; false when there is no such gear.</summary>
    public bool SetConfigEquipment(string nameCode, int rarity) => Draw(RewardLook.Gear(nameCode, (ItemRarity)rarity), equipmentType);

    public void ResetEmptyItem(EquipmentType slot)
    {
        equipmentType = slot;
        SetEquipmentModel(null);
    }

    public void ClickSlot() => ActionClickEquipment?.Invoke(equipmentModel);

    void CheckShowEquipmentNotiStatus(EquipmentModel gear)
    {
        ShowCanEquip(EquipmentUtils.HasStronger([gear]));
        if (!gear.m_OnNew) ShowUpgrade(EquipmentUtils.GetUpgradeValue(gear));
    }
}
