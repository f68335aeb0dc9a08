using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>What a click in the list of pets does.</summary>
public enum PopupPetListAction { List, Equip }

/// <summary>The player's pets: to look at, or to choose one for a place.</summary>
public sealed class PopupPetList : SingletonPopup<PopupPetList>
{
    [Child] Label m_Title = null!;
    [Child] PetItemListGridAdapter m_PetItemListAdapter = null!;
    [Child] SceneObject m_Empty = null!;

    PopupPetListAction m_Action;
    PetSlot m_Slot;

    /// <param name="slot">The place to fill.</param>
    public void ShowPopup(PopupPetListAction action, PetSlot slot)
    {
        m_Action = action;
        m_Slot = slot;
        m_Title.Term = action == PopupPetListAction.Equip ? "Pet/select_pet" : "Pet/my_pets";
        Show();
        Fill();
        m_PetItemListAdapter.List.ScrollTo(0);
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_RELOAD_PET, OnReloadPet);

    protected override void OnDisable() => Messages.Remove(this);

    void Fill()
    {
        m_PetItemListAdapter.ShowPets(m_Action == PopupPetListAction.Equip ? OnEquipItem : OnSelectItem);
        m_Empty.SetActive(m_PetItemListAdapter.Data.Count == 0);
    }

    /// <summary>A message that names a pet is about that one only.</summary>
    void OnReloadPet(Message message)
    {
        string? uid = message.Get<string>("uid");
        if (string.IsNullOrEmpty(uid) || !m_PetItemListAdapter.Renew(uid)) Fill();
    }

    void OnSelectItem(PetModel? pet) => PetHelper.ClickPet(pet, DBHelper.CheckPlayerEquipping(pet?.m_Uid), PetSlot.none);

    void OnEquipItem(PetModel? pet)
    {
        if (pet is null || !IsShowing()) return;

        Hide();
        PetHelper.PerformActionPet(pet, PopupEquipmentAction.Equip, m_Slot);
    }
}
