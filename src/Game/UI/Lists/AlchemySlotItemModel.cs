using Gildrun.Data.Store.Items;

namespace Gildrun.UI.Lists;

/// <summary>One stone of a grid, or an empty slot, and what a click on it does.</summary>
public sealed record AlchemySlotItemModel(AlchemyStoneModel? alchemyStoneModel, Action<AlchemyStoneModel?>? OnClickAlchemySlot);
