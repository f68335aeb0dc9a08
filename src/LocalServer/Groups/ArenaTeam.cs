using System.Text.Json;

namespace Gildrun.LocalServer.Groups;

/// <summary>A team as a rival meets it: made from the snapshot that its owner's game uploaded last.</summary>
static class ArenaTeam
{
    const int LargestTeam = 100_000;

    /// <summary>By the members of a rival; an upload names the last two otherwise.</summary>
    static readonly (string Rivals, string Uploaded)[] s_Lists =
    [
        ("arena_heros", "arena_heros"), ("weapons", "weapons"), ("alchemys", "alchemys"), ("pets", "pets"),
        ("hero_bonuses", "hero_bonus"), ("player_upgrade", "player_upgrades"),
    ];

    /// <summary>Whether somebody can fight it: there is a hero, and nothing that would spoil a list of rivals.</summary>
    public static bool IsUsable(JsonObject snapshot)
    {
        try
        {
            var rival = Describe([], snapshot);
            return rival.ToJsonString().Length <= LargestTeam
                && JsonNode.Parse((string)rival["arena_heros"]!) is JsonArray and [JsonObject hero, ..] && hero.Text("name_code").Length > 0;
        }
        catch (Exception failure) when (failure is JsonException or ArgumentException or BadRequestException)
        {
            return false;
        }
    }

    /// <summary>A rival, by what one may see of him and his snapshot.</summary>
    public static JsonObject Describe(JsonObject player, JsonNode? snapshot)
    {
        var rival = new JsonObject
        {
            ["competitor_uid"] = player.Text("uid"),
            ["game_id"] = player.Text("game_id"),
            ["username"] = player.Text("username"),
            ["avatar"] = player.Text("avatar"),
            ["level"] = Math.Clamp(snapshot.Number("level"), 1, int.MaxValue),
            ["total_power"] = Math.Clamp(snapshot.Amount("total_power"), 0, int.MaxValue),
        };
        foreach (var (name, uploaded) in s_Lists)
            rival[name] = snapshot?[uploaded] is JsonValue value && value.TryGetValue(out string? list) ? list : "";
        return rival;
    }
}
