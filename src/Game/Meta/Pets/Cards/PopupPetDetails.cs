using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>The page of one of the player's pets. It answers with whatever he chooses beside feeding and training.</summary>
public sealed class PopupPetDetails : SingletonPopup<PopupPetDetails>
{
    [Child] PetCard m_Card = null!;
    [Child] Image rarityTitle = null!;
    [Child] Label txtName = null!;
    [Child] SceneObject btnEquip = null!;
    [Child] SceneObject btnUnEquip = null!;

    Answer<PopupEquipmentAction>? m_Answer;
    PetSlot m_EquipSlot;

    public override Action Return
    {
        get
        {
            var (pet, isEquipped, slot) = (m_Card.Pet, btnUnEquip.ActiveSelf, m_EquipSlot);
            return () => PetHelper.ClickPet(pet, isEquipped, slot);
        }
    }

    /// <summary>For a pet that is gone, the answer is None at once.</summary>
    /// <param name="slot">The place from which it was opened; none from a list.</param>
    public static Task<PopupEquipmentAction> OpenAsync(PetModel pet, bool isEquipped, PetSlot slot)
    {
        if (IsOpen || DBHelper.GetPlayerPetByUID(pet.m_Uid) is null) return Task.FromResult(PopupEquipmentAction.None);

        var page = Open();
        page.m_Answer = new();
        page.m_EquipSlot = slot;
        page.btnEquip.SetActive(!isEquipped);
        page.btnUnEquip.SetActive(isEquipped);
        page.txtName.Term = $"Pet/{pet.m_Namecode}";
        page.rarityTitle.Picture = RewardLook.GetTitleBgByRarity((ItemRarity)pet.m_Rarity);
        page.m_Card.Show(pet);
        return page.m_Answer.Task;
    }

    public void ClickEquip()
    {
        if (m_EquipSlot == PetSlot.none && PopupPetList.IsOpen) PopupPetList.instance?.Hide();
        Choose(PopupEquipmentAction.Equip);
    }

    /// <summary>The place that is now free asks for another pet.</summary>
    public void ClickUnEquip()
    {
        Choose(PopupEquipmentAction.UnEquip);
        if (m_EquipSlot != PetSlot.none) PopupPetList.getInstance().ShowPopup(PopupPetListAction.Equip, m_EquipSlot);
    }

    public void ClickScrap() => Choose(PopupEquipmentAction.Scrap);

    public void ClickClose() => Hide();

    public void OnClickTraining() => PopupPetTrait.getInstance().Show(m_Card.Pet);

    protected override void OnDisable() => m_Answer?.Give(PopupEquipmentAction.None);

    // The page is gone before its answer is acted on, so that the next popup comes up alone.
    void Choose(PopupEquipmentAction action)
    {
        var answer = m_Answer;
        m_Answer = null;
        Hide();
        answer?.Give(action);
    }
}
