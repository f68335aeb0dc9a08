/*
 * Offers the pets in a list scrolled to its start, closes on a choice and passes the pet to
 * PopupPetTrait if that exists; a null choice only closes.
 */
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>The pets, to choose another one for the training.</summary>
public sealed class PopupPetChange : SingletonPopup<PopupPetChange>
{
    [Child] PetItemListGridAdapter m_PetItemListAdapter = null!;

    public override void Show()
    {
        base.Show();
        m_PetItemListAdapter.ShowPets(OnChoosePet);
        m_PetItemListAdapter.List.ScrollTo(0);
    }

    public void OnChoosePet(PetModel? pet)
    {
        Hide();
        if (pet is not null) PopupPetTrait.instance?.ChangePetByList(pet);
    }
}
