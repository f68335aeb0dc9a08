using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>A grid of pets, with a tick on those that come along.</summary>
public sealed class PetItemListGridAdapter : ListAdapter<PetSlotGridItemModel, BasicPetItem>
{
    protected override void Bind(BasicPetItem cell, PetSlotGridItemModel model)
    {
        cell.SetPetModel(model.petModel);
        cell.ShowIsEquipped(model.isEquipped);
        cell.ActionClickPet = model.OnClickPetSlot;
    }
}

/// <summary>One pet of a grid, or an empty slot, and what a click on it does.</summary>
public sealed record PetSlotGridItemModel(PetModel? petModel, Action<PetModel?>? OnClickPetSlot, bool isEquipped = false);
