using Gildrun.Meta.Shop.Cells;

namespace Gildrun.UI.Lists;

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
