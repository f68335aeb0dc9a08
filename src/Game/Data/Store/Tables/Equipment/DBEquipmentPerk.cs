using Gildrun.Data.Store.Items;

namespace Gildrun.Data.Store.Tables.Equipment;

/// <summary>An item's perks as the tables write them: "GoldBar:0.15".</summary>
public sealed class DBEquipmentPerk : PerksByRarity<string>;
