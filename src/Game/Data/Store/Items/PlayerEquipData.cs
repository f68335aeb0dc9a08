namespace Gildrun.Data;

/// <summary>An item, pet or hero as other players get to see it; a hero's rarity is its evolution stage.</summary>
public sealed class PlayerEquipData
{
    public string name_code = "";
    public int level;
    public int rarity;
}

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

/// <summary>A deployed pet with its traits, as other players get to see it.</summary>
public sealed class PlayerPetEquipData
{
    public PlayerEquipData petData = new();
    public Dictionary<int, string>? petTrait;
}
