namespace Gildrun.Data;

/// <summary>An alchemy stone, with its perk at each rarity.</summary>
[RefreshedAs("alchemy_stone")]
public sealed class DBAlchemyStone : ConfigRow
{
    public string name_code = "";
    public int type;
    public string perk_support = "";
    public DBEquipmentPerk perks = new();
    public DBEquipmentData data = new();

    public override string getId() => name_code;
}
