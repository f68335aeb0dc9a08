namespace Gildrun.Data;

/// <summary>What one level of gear costs.</summary>
[RefreshedAs("equipment_upgrade")]
public sealed class DBEquipmentUpgrade : ConfigRow
{
    public int level;
    public int price;
    public int ruby_price;
    public int material;

    /// <summary>The price of a level that the table lacks.</summary>
    public static DBEquipmentUpgrade GetDefault(int level) => new() { level = level, price = level * 1200, material = level * 50 };

    public static string IdOf(int level) => $"equipment_{level}";

    public override string getId() => IdOf(level);
}
