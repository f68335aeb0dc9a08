/*
 * Turns endless mode's seasons, stored entries and ranking places into the JSON that clients read.
 * A place belongs either to a player, whose team is parsed from the text in his entry's Details,
 * or to one of the town's people, whose team is built from what the person owns. Both ways end in
 * the private Row, so both kinds of place are written with the same fields. Ids are computed from
 * board and uid, not looked up.
 */
using System.Security.Cryptography;
using System.Text;
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>How endless mode's seasons, entries and places are written to clients.</summary>
static class EndlessAnswers
{
    const int TownsTeam = 3;

    public static JsonObject Describe(EndlessSeason season) => new()
    {
        ["id"] = season.Number,
        ["season_number"] = season.Number,
        ["start_date"] = season.Span.Start,
        ["end_date"] = season.Span.End,
        ["createdAt"] = season.Span.Start,
        ["updatedAt"] = season.Span.Start,
        ["data"] = season.Rules,
    };

    public static JsonObject Row(EndlessSeason season, Place place)
    {
        if (place.Player is { } player) return Row(season, place.Number, player, PublicView.Of(player));

        var (person, floor, time) = place.Town!;
        var team = new JsonObject
        {
            ["team_formation"] = person.Team.Heroes.Take(TownsTeam).Select(hero => Thing(hero, "evolve")).ToJsonArray(),
            ["weapon"] = Thing(person.Team.Weapon, "rarity"),
        };
        return Row(season, place.Number, floor, time, IdOf(season.Board, person.Uid), team, PublicView.Of(person));

        static JsonObject Thing(Owned thing, string grade) =>
            new() { ["name_code"] = thing.Name, ["level"] = thing.Level, [grade] = thing.Rarity };
    }

    public static JsonObject Row(EndlessSeason season, int place, Entry entry, JsonObject player) =>
        Row(season, place, entry.Points, entry.Tie, IdOf(entry), TeamOf(entry), player);

    /// <summary>
    /// Time is kept in milliseconds and written in seconds, so 75500 becomes 75.5. The nodes are
    /// cloned because a JsonNode can have only one parent: adding one that still sits in team or
    /// player would throw.
    /// </summary>
    static JsonObject Row(EndlessSeason season, int place, long floor, long time, int id, JsonObject team, JsonObject player) => new()
    {
        ["id"] = id,
        ["player_endless_mode_id"] = id,
        ["floor"] = floor,
        ["time_play"] = time / 1000.0,
        ["team_formation"] = team["team_formation"]?.DeepClone(),
        ["weapon"] = team["weapon"]?.DeepClone(),
        ["playerUid"] = player["uid"]?.DeepClone(),
        ["game_id"] = player["game_id"]?.DeepClone(),
        ["username"] = player["username"]?.DeepClone(),
        ["avatar"] = player["avatar"]?.DeepClone(),
        ["season_id"] = season.Number,
        ["ranking"] = $"{place}",
    };

    public static JsonObject Describe(EndlessSeason season, Entry entry)
    {
        // Each parse gives a new object, so the fields added here don't get into entry.Details.
        var described = TeamOf(entry);
        described["id"] = IdOf(entry);
        described["playerUid"] = entry.Uid;
        described["season_id"] = season.Number;
        described["is_received_gift"] = false;
        described["createdAt"] = entry.Created;
        described["updatedAt"] = entry.Changed;
        return described;
    }

    /// <summary>
    /// JSON that is not an object gives an empty one, and Row then writes null for team and weapon.
    /// </summary>
    static JsonObject TeamOf(Entry entry) => JsonNode.Parse(entry.Details) as JsonObject ?? [];

    /// <summary>A lost file must not change it: the device takes another id for another season, and forgets its best run.</summary>
    public static int IdOf(Entry entry) => IdOf(entry.Board, entry.Uid);

    /// <summary>
    /// Takes the first four bytes of the hash and clears the sign bit, so the id lies between 0 and
    /// int.MaxValue. Another form of the hashed text would change the ids that devices already
    /// hold.
    /// </summary>
    static int IdOf(string board, string uid) =>
        BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{board}/{uid}"))) & int.MaxValue;
}
