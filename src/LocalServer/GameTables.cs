namespace Gildrun.LocalServer;

/// <summary>The few of the game's own tables by which this server must decide.</summary>
static class GameTables
{
    static readonly Lazy<JsonNode?[]> s_Levels = new(() => [.. JsonReading.Content("DBClanLevel")]);

    static readonly Lazy<Dictionary<string, string>> s_Values = new(() =>
        JsonReading.Content("DBGameConfig.economy").ToDictionary(row => row.Text("name"), row => row.Text("value")));

    public static int Value(string name, int usual) => int.TryParse(s_Values.Value.GetValueOrDefault(name), out int value) ? value : usual;

    /// <summary>The arena's leagues, from the lowest to the highest.</summary>
    public static IReadOnlyList<string> Leagues { get; } = [.. JsonReading.Content("DBArenaRanking").Select(row => row.Text("name_code"))];

    /// <summary>What a place in a league is worth at a season's end, as the table spells it, or null where it has none.</summary>
    public static JsonArray? ArenaPrize(int league, int place) => JsonReading.Content("DBArenaReward").FirstOrDefault(row =>
        row.Text("rank_type") == Leagues[league] && row.Number("from") <= place
        && (place <= row.Number("to") || row?["data"].Number("infinite_rank_receive") > 0))?["rewards"] as JsonArray;

    /// <summary>The most points that a match in the arena can bring or cost.</summary>
    public static long MostArenaPoints { get; } = s_Values.Value
        .Where(row => new[] { "cf_arena_victory", "cf_arena_lose" }.Any(kind => row.Key.StartsWith(kind, StringComparison.Ordinal)))
        .SelectMany(row => JsonNode.Parse(row.Value)!.AsArray())
        .Max(reward => reward.Text("item_type") == "arena_point" ? reward.Number("amount") : 0);

    /// <summary>The level of a clan that has gathered so much.</summary>
    public static int ClanLevel(long exp) => (int)s_Levels.Value.Last(row => row.Number("low") <= exp).Number("level");

    public static string ClanFrame(int level) => s_Levels.Value.FirstOrDefault(row => row.Number("level") == level).Text("clan_frame");

    /// <summary>The dragons of the clans' expeditions, which come in turn.</summary>
    public static JsonArray Dragons => JsonReading.Content("DBClanBossBattle");

    /// <summary>An expedition's chests, with the "goal" of each: in the stages, or in medals at one difficulty.</summary>
    public static List<JsonNode?> ExpeditionChests(string type, int difficulty) =>
    [
        .. JsonReading.Content("DBClanBattleReward")
            .Where(row => row.Text("type") == type && row.Number("difficulty") is var asked && (asked == 0 || asked == difficulty)),
    ];

    /// <summary>The gift for a place in an expedition, or null where the table has none.</summary>
    public static JsonObject? ExpeditionPrize(int difficulty, int place)
    {
        var row = JsonReading.Content("DBClanRankingReward").FirstOrDefault(row =>
            row.Number("difficulty") == difficulty && row.Number("rank_min") <= place && place <= row.Number("rank_max"));
        if (row?["rewards"] is not JsonArray rewards) return null;

        var gift = new JsonObject();
        foreach (var reward in rewards) gift[reward.Text("item_type")] = reward.Number("amount");
        return gift;
    }
}
