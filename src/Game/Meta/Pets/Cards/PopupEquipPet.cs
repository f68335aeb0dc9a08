/*
 * Shows the player's pets in a list beside a card of one of them, with a button to equip that pet
 * or to take it off. Opening, a click in the list and a reload message all end in Choose, which
 * draws list, card and buttons together. The chosen pet is kept only in the card, from which the
 * buttons and Reload read it back.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>The player's pets beside the card of the one that he chose.</summary>
public sealed class PopupEquipPet : SingletonPopup<PopupEquipPet>
{
    [Child] PetItemListGridAdapter m_PetItemListAdapter = null!;
    [Child] PetCard m_Card = null!;
    [Child] SceneObject m_CardPanel = null!;
    [Child] Label txtName = null!;
    [Child] SceneObject btnEquip = null!;
    [Child] SceneObject btnUnEquip = null!;

    /// <summary>The first place's pet comes first.</summary>
    public void ShowPopup()
    {
        Show();
        Choose(DBHelper.GetPetModelByUid(DBHelper.GetPlayerEquipment().pet_main));
    }

    public void ClickEquip() => PetHelper.PerformActionPet(m_Card.Pet, PopupEquipmentAction.Equip, PetSlot.none);

    public void ClickUnEquip() => PetHelper.PerformActionPet(m_Card.Pet, PopupEquipmentAction.UnEquip, PetSlot.none);

    public override void Hide()
    {
        base.Hide();
        if (PopupPet.IsOpen) PopupPet.instance?.LoadCurrentSelectedPet();
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_RELOAD_PET, Reload);

    protected override void OnDisable() => Messages.Remove(this);

    /// <summary>
    /// The card still holds the model from before the change, so the pet is looked up again by its
    /// uid. If none is found, Choose hides the card's panel.
    /// </summary>
    void Reload() => Choose(DBHelper.GetPetModelByUid(m_Card.Pet.m_Uid));

    void Choose(PetModel? pet)
    {
        m_PetItemListAdapter.ShowPets(Choose);
        bool isShown = pet is not null && m_Card.Show(pet);
        m_CardPanel.SetActive(isShown);
        if (pet is null || !isShown) return;

        bool isAlong = DBHelper.CheckPlayerEquipping(pet.m_Uid);
        txtName.Term = $"Pet/{pet.m_Namecode}";
        btnEquip.SetActive(!isAlong);
        btnUnEquip.SetActive(isAlong);
    }
}
