/*
 * Uses the number alone as the id, so 12 gives "12" and two rows with the same number share an id.
 */
namespace Gildrun.Data;

/// <summary>The price of the n-th talent.</summary>
[RefreshedAs("upgrade_price")]
public sealed class DBUpgradePrice : ConfigRow
{
    public int number;
    public int price;
    public int ruby_price;
    public int unlock_level;
    public string force = "";
    public string exclude = "";

    public override string getId() => $"{number}";
}
