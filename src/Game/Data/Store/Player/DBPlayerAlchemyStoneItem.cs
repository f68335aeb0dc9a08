namespace Gildrun.Data;

/// <summary>An alchemy stone that the player owns.</summary>
public sealed class DBPlayerAlchemyStoneItem : PlayerRow
{
    public int rarity;
    public int onNew;
    public string e_name_code = "";
}
