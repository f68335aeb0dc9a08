namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>The price of a training, by the number of locked traits.</summary>
[RefreshedAs("trait_price")]
public sealed class DBTraitPrice : ConfigRow
{
    public int level;
    public int lock1;
    public int lock2;
    public int lock3;
    public int lock4;
    public int lock5;
}
