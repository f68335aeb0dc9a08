namespace Gildrun.Data;

/// <summary>How a pet's stats scale at one rarity.</summary>
[RefreshedAs("pet_stat")]
public sealed class DBPetStat : ConfigRow
{
    public int rarity;
    public float hp_scale;
    public float atk_scale;
    public Dictionary<string, string>? data;
}
