namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>One stat or ability of an evolution stage.</summary>
public sealed class EvolveBonusStat
{
    public string stat_Type = "";
    public float stat_Value;
    public int is_ability;

    /// <summary>1 leaves it out of descriptions.</summary>
    public int ignore_des;
}
