namespace Gildrun.Data;

/// <summary>A pet that the player owns.</summary>
public sealed class DBPlayerPetItem : OwnedRow
{
    public int rarity;
    public int level;
    public string name_code = "";
}
