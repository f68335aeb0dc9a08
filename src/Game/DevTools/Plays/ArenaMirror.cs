using System.Text.Json.Nodes;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>The player's own snapshot, as a rival's.</summary>
static class ArenaMirror
{
    /// <summary>Without a name on the server, the match against him is recorded nowhere.</summary>
    public static ArenaCompetitorData Of(string name)
    {
        var own = JsonNode.Parse(ArenaSnapshot.Take() ?? "{}")!;
        return new ArenaCompetitorData
        {
            game_id = DBHelper.GetPlayer()?.game_id ?? "",
            username = name,
            avatar = "bear",
            level = DBHelper.CurrentGameData.level,
            total_power = DBHelper.CurrentGameData.total_power,
            arena_heros = Text("arena_heros"),
            weapons = Text("weapons"),
            alchemys = Text("alchemys"),
            pets = Text("pets"),
            hero_bonuses = Text("hero_bonus"),
            player_upgrade = Text("player_upgrades"),
        };

        string Text(string member) => (string?)own[member] ?? "";
    }
}
