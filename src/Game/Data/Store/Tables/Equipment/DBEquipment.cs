namespace Gildrun.Data;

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

/// <summary>The rewards that an item is kept out of.</summary>
public class DBEquipmentData
{
    public int exclude_select_chest;
    public int exclude_get_random;
}

/// <summary>An item's perks as the tables write them: "BonusATK:0.06".</summary>
public sealed class DBEquipmentPerk : PerksByRarity<string>;

/// <summary>A record without members, for a column that holds "{}".</summary>
public sealed class DBData;
