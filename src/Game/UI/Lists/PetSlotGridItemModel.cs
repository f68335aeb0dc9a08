using Gildrun.Battle.Characters;

namespace Gildrun.UI.Lists;

/// <summary>One pet of a grid, or an empty slot, and what a click on it does.</summary>
public sealed record PetSlotGridItemModel(PetModel? petModel, Action<PetModel?>? OnClickPetSlot, bool isEquipped = false);
