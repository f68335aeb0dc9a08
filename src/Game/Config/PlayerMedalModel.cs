namespace Gildrun.Config;

/// <summary>A medal on a player's profile.</summary>
public sealed class PlayerMedalModel
{
    public int playerMedalId;
    public int medalId;
    public bool isUnlocked;
    public string name = "";
    public string name_code = "";
    public string desc = "";
}
