namespace Gildrun.Net.Arena;

/// <summary>One opponent in the arena, whose team stands in six JSON texts.</summary>
public sealed class ArenaCompetitorData
{
    public int level;
    public string competitor_uid = "";
    public string username = "";
    public int total_point;
    public string avatar = "";

    /// <summary>Above 0 once the player has beaten this opponent.</summary>
    public int is_fought;

    public float total_power;
    public string arena_heros = "";
    public string weapons = "";
    public string alchemys = "";
    public string pets = "";
    public string hero_bonuses = "";
    public string player_upgrade = "";
}
