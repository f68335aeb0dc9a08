using Gildrun.Data;
using Gildrun.Meta.Pets;

namespace Gildrun.Meta.Rewards;

/// <summary>The cell of a pet.</summary>
public sealed class BasicPetItem : SlotItem
{
    /// <summary>Its own copy.</summary>
    public PetModel? petModel { get; private set; }

    public Action<PetModel?>? ActionClickPet { get; set; }

    public void SetPetModel(PetModel? model)
    {
        petModel = model?.Clone();
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (!SetConfigPet(petModel?.m_Namecode ?? "", petModel?.m_Rarity ?? 0) || petModel is not { } pet) return;

        ShowLevel(pet.m_Level);
        ShowSTier(pet.special > 0);
        if (only_for_show) return;

        ShowCanEquip(!pet.m_IsMergeMaterial && PetUtils.CanEquipPet(pet));
        ShowNewNotice(pet.m_OnNew);
        if (DBHelper.CheckPlayerEquipping(pet.m_Uid)) ShowUpgrade(PetUtils.GetUpgradeValue(pet));
    }

    /// <summary>Shows a pet that nobody owns; false when there is no such pet.</summary>
    public bool SetConfigPet(string nameCode, int rarity) =>
        Draw(RewardLook.Pet(nameCode, (ItemRarity)rarity), emptySlot: null);

    public void ClickSlot()
    {
        ShowNewNotice(false);
        ActionClickPet?.Invoke(petModel);
    }
}
