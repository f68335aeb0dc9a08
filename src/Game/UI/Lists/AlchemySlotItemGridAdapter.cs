using Gildrun.Data.Store.Items;
using Gildrun.Meta.Shop.Cells;

namespace Gildrun.UI.Lists;

/// <summary>A grid of stones.</summary>
public sealed class AlchemySlotItemGridAdapter : ListAdapter<AlchemySlotItemModel, AlchemySlotItem>
{
    protected override void Bind(AlchemySlotItem cell, AlchemySlotItemModel model)
    {
        cell.SetAlchemyStoneModel(model.alchemyStoneModel, EquipmentType.armor);
        cell.ActionClickAlchemyStone = model.OnClickAlchemySlot;
    }
}
