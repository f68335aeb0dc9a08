namespace Gildrun.Data;

/// <summary>The main-stat formulas of one kind of gear; only the first row of a kind counts.</summary>
[RefreshedAs("equipment_stat")]
public sealed class DBEquipmentStat : ConfigRow
{
    public string type = "";
    public int level;
    public EquipmentStatData values = new();
    public DBData? data;

    public override string getId() => $"{type}_{level}";
}
