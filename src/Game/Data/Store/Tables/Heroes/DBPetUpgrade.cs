namespace Gildrun.Data;

/// <summary>What one pet level costs.</summary>
[RefreshedAs("pet_upgrade")]
public sealed class DBPetUpgrade : ConfigRow
{
    public int level;
    public int material;
    public int gold;
    public int ruby;
    public int evolve_material;

    /// <summary>The price of a level that the table lacks.</summary>
    public static DBPetUpgrade GetDefault(int level) =>
        new() { level = level, material = level * 10, evolve_material = level % 5 == 0 ? 1 : 0 };

    public override string getId() => $"pet_{level}";
}
