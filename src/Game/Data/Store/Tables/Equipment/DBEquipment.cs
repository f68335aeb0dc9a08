using Gildrun.Data.Store.Items;

namespace Gildrun.Data.Store.Tables.Equipment;

/// <summary>A piece of gear, with its perk and main stat at each rarity.</summary>
[RefreshedAs("equipment")]
public sealed class DBEquipment : ConfigRow
{
    public string name_code = "";
    public int special;

    /// <summary>A name of <see cref="EquipmentType"/>.</summary>
    public string type = "";

    /// <summary>A name of <see cref="ItemStatType"/>.</summary>
    public string main_stat = "";

    public DBEquipmentPerk perks = new();
    [StoredAs("db_stats")] public StatValue stat_values = new();
    public DBEquipmentData data = new();

    public override string getId() => name_code;
}
