namespace Gildrun.Data;

/// <summary>An alchemy stone that the player owns.</summary>
public sealed class DBPlayerAlchemyStoneItem : OwnedRow
{
    public int rarity;
    public string e_name_code = "";
}
