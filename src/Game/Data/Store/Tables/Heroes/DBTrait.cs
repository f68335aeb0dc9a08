namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>A trait that training can give a pet.</summary>
[RefreshedAs("trait")]
public sealed class DBTrait : ConfigRow
{
    public string namecode = "";

    /// <summary>A name of <see cref="TraitStats"/>.</summary>
    public string trait_type = "";

    public int rank;
    public float value;
}
