namespace Gildrun.Net.Clans;

/// <summary>The player's clan tokens and what was bought with them this season.</summary>
public sealed class PlayerClanPropertyData
{
    public int id;
    public string player_uid = "";
    public int clan_token;
    public Dictionary<string, int> slot_buy_season = [];
    public string createdAt = "";
    public string updatedAt = "";
}
