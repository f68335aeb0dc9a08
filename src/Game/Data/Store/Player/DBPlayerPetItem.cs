namespace Gildrun.Data;

/// <summary>A pet that the player owns.</summary>
public sealed class DBPlayerPetItem : PlayerRow
{
    public int rarity;
    public int level;
    public int onNew;
    public string name_code = "";
}
