using System.Text.Json;

namespace Gildrun.LocalServer.People;

/// <summary>One piece of gear as a step of the ladder has it, in the order weapon, helmet, gloves, armor, belt, boots.</summary>
sealed record Piece(int Rarity, int Level, bool IsSpecial);

/// <summary>How far somebody has come: a row of content/server/ladder.json.</summary>
/// <param name="Day">After how many days of diligent play one stands here.</param>
/// <param name="World">The highest open world.</param>
/// <param name="Stars">For each hero, in the order in which they come.</param>
/// <param name="Stones">Their rarities.</param>
/// <param name="Power">The hero's power in each style.</param>
sealed record Step(
    int Number, double Day, int Level, int World, int HeroLevel, int[] Stars, Piece[] Gear, int[] Stones, Piece[] Pets,
    IReadOnlyList<(string Name, int Level)> Talents, int[] Power);

/// <summary>A taste in heroes, gear, stones and pets: a row of content/server/styles.json.</summary>
/// <param name="Heroes">In the order in which they come.</param>
/// <param name="Plays">The best liked first.</param>
/// <param name="Stones">Three for attack, then three for health.</param>
sealed record Style(string[] Heroes, string[] Plays, string[] Gear, string[] Special, string[] Stones, string[] Pets);

/// <summary>The way up that all of the people climb, each at his own pace.</summary>
static class Ladder
{
    static readonly Lazy<Step[]> s_Steps = new(() => [.. JsonReading.Content("ladder").Select(ReadStep)]);

    static readonly Lazy<Style[]> s_Styles = new(() => JsonReading.Content("styles").Deserialize<Style[]>(JsonSerializerOptions.Web)!);

    public static IReadOnlyList<Step> Steps => s_Steps.Value;
    public static IReadOnlyList<Style> Styles => s_Styles.Value;

    /// <summary>The highest step that somebody has reached after that many days of diligent play.</summary>
    public static Step After(double days)
    {
        int low = 0, high = Steps.Count;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (Steps[middle].Day <= days) low = middle;
            else high = middle;
        }
        return Steps[low];
    }

    static Step ReadStep(JsonNode? row, int number) => new(
        number, (double)row!["day"]!, (int)row["level"]!, (int)row["world"]!, (int)row["hero"]!, Numbers(row["stars"]),
        [.. row["gear"]!.AsArray().Select(ReadPiece)], Numbers(row["stones"]), [.. row["pets"]!.AsArray().Select(ReadPiece)],
        [.. row["talents"]!.AsObject().Select(talent => (talent.Key, (int)talent.Value!))], Numbers(row["power"]));

    static Piece ReadPiece(JsonNode? piece)
    {
        int[] numbers = Numbers(piece);
        return new Piece(numbers[0], numbers[1], numbers is [_, _, > 0]);
    }

    static int[] Numbers(JsonNode? list) => list.Deserialize<int[]>()!;
}
