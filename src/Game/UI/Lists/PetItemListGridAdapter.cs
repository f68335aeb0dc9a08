using Gildrun.Data;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.UI;

/// <summary>A grid of pets, with a tick on those that come along.</summary>
public sealed class PetItemListGridAdapter : ListAdapter<PetSlotGridItemModel, BasicPetItem>
{
    /// <summary>All the player's pets, the rarest first.</summary>
    public void ShowPets(Action<PetModel?> click)
    {
        var slots = DBHelper.GetPlayerEquipment();
        SetItems(PetUtils.GetListedPets().Select(pet => new PetSlotGridItemModel(pet, click, PetUtils.IsEquipped(pet.m_Uid, slots))));
    }

    /// <summary>Draws one pet as it is stored now; false when the list does not show it.</summary>
    public bool Renew(string uid)
    {
        int at = Data.Index().FirstOrDefault(entry => entry.Item.petModel?.m_Uid == uid, (-1, null!)).Index;
        if (at < 0 || DBHelper.GetPetModelByUid(uid) is not { } pet) return false;

        SetItems(Data.Select((item, index) => index == at ? item with { petModel = pet } : item));
        return true;
    }

    protected override void OnDisable() => Novelty.NoteSeen(Data.Select(item => item.petModel?.m_Uid).OfType<string>());

    protected override void Bind(BasicPetItem cell, PetSlotGridItemModel model)
    {
        cell.SetPetModel(model.petModel);
        cell.ShowIsEquipped(model.isEquipped);
        cell.ActionClickPet = model.OnClickPetSlot;
    }
}

/// <summary>One pet of a grid, or an empty slot, and what a click on it does.</summary>
public sealed record PetSlotGridItemModel(PetModel? petModel, Action<PetModel?>? OnClickPetSlot, bool isEquipped = false);
