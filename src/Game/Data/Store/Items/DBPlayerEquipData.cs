namespace Gildrun.Data.Store.Items;

/// <summary>What the player wears, as the server keeps it; each list is a JSON text of <see cref="PlayerEquipData"/>.</summary>
public sealed class DBPlayerEquipData
{
    public int level;
    public long total_power;
    public string arena_heros = "";
    public string weapons = "";
    public string alchemys = "";
    public string pets = "";
    public string hero_bonus = "";
}
