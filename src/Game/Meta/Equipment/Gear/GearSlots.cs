using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>Six cells, one for each slot of gear.</summary>
public abstract class GearSlots : Component
{
    [Child] BasicSlotItem[] slots = [];

    public void ShowSlots(bool isShow)
    {
        foreach (var cell in slots) cell.Object.SetActive(isShow);
    }

    /// <summary>A slot without a piece has no cell. Without a click there is nothing to press, by keys neither.</summary>
    private protected void Fill(Func<EquipmentType, EquipmentModel?> pieceOf, Action<EquipmentModel?>? click = null)
    {
        foreach (var cell in slots)
        {
            var gear = pieceOf(cell.equipmentType);
            cell.Object.SetActive(gear is not null);
            cell.only_for_show = click is null;
            cell.ActionClickEquipment = click;
            cell.Get<Button>()?.Interactable = click is not null;
            cell.SetEquipmentModel(gear);
        }
    }
}
