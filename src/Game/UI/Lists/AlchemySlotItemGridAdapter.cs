using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.UI;

/// <summary>A grid of stones, with a tick on those in the circle.</summary>
public sealed class AlchemySlotItemGridAdapter : ListAdapter<AlchemySlotItemModel, AlchemySlotItem>
{
    protected override void OnDisable() => Novelty.NoteSeen(Data.Select(item => item.alchemyStoneModel?.m_Uid).OfType<string>());

    protected override void Bind(AlchemySlotItem cell, AlchemySlotItemModel model)
    {
        cell.SetAlchemyStoneModel(model.alchemyStoneModel, EquipmentType.armor);
        cell.ShowIsEquipped(model.isEquipped);
        cell.ActionClickAlchemyStone = model.OnClickAlchemySlot;
    }
}

/// <summary>One stone of a grid, or an empty slot, and what a click on it does.</summary>
public sealed record AlchemySlotItemModel(
    AlchemyStoneModel? alchemyStoneModel, Action<AlchemyStoneModel?>? OnClickAlchemySlot, bool isEquipped = false);
