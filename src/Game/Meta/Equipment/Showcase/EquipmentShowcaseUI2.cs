using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>An opponent's gear, stones and pets, only to be looked at. What there is no cell for is left out.</summary>
public sealed class EquipmentShowcaseUI2 : GearSlots
{
    [Child] AlchemySlotItem[] attackStones = [];
    [Child] AlchemySlotItem[] healthStones = [];
    [Child] BasicPetItem[] pets = [];

    /// <summary>Of two pieces for one slot, the later shows.</summary>
    public void LoadEquipmentData(List<EquipmentModel>? gear) => Fill(type => gear?.FindLast(piece => piece.m_Type == type));

    public void LoadAlchemyData(List<AlchemyStoneModel>? stones)
    {
        ShowStones(attackStones, EquipmentType.atk_alchemy_stone);
        ShowStones(healthStones, EquipmentType.hp_alchemy_stone);

        void ShowStones(AlchemySlotItem[] cells, EquipmentType kind) => FillInOrder(
            cells, stones?.FindAll(stone => stone.m_EquipType == kind), (cell, stone) => cell.SetAlchemyStoneModel(stone, kind));
    }

    public void LoadPetData(List<PetModel>? petModels) => FillInOrder(pets, petModels, (cell, pet) => cell.SetPetModel(pet));

    public void ShowSlotsEquipment(bool isShow) => ShowSlots(isShow);

    static void FillInOrder<TCell, TItem>(TCell[] cells, List<TItem>? items, Action<TCell, TItem> bind) where TCell : SlotItem
    {
        foreach (var cell in cells) cell.Hide();
        foreach (var (cell, item) in cells.Zip(items ?? []))
        {
            cell.Show();
            cell.only_for_show = true;
            cell.Get<Button>()?.Interactable = false;
            bind(cell, item);
        }
    }
}
