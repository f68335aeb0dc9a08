namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>The training level of a pet on which so much material was spent, both bounds included.</summary>
[RefreshedAs("trait_level")]
public sealed class DBTraitLevel : ConfigRow
{
    public int level;
    public int start_range;
    public int end_range;
}
