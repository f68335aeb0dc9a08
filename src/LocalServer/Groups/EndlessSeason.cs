using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>One season of endless mode: its rules, and who has climbed how high.</summary>
sealed record EndlessSeason(Season Span)
{
    public const string Contest = "endless";
    public const int Days = 14;

    const int FewestBans = 2, MostBans = 4, LowestLimit = 4, HighestLimit = 6;

    static readonly Lazy<string[]> s_Perks = new(() => [.. JsonReading.Content("perks").Select(name => (string)name!)]);

    /// <summary>Which floor one reaches with which power; who has less than the first does not play yet.</summary>
    static readonly Lazy<(double Power, double Floor)[]> s_Floors = new(() =>
        [.. JsonReading.Content("floors").Select(row => (row.Amount("power"), row.Amount("floor")))]);

    public int Number => Span.Number;
    public string Board => $"{Contest} {Number}";

    public static EndlessSeason At(DateTime now) => new(Calendar.SeasonAt(now, Days));

    public static EndlessSeason Of(int number) => new(Calendar.SeasonOf(number, Days));

    public JsonObject Rules
    {
        get
        {
            var lot = new Lot(Contest).Of("season", Number);
            int bans = FewestBans + lot.Of("bans").Below(MostBans - FewestBans + 1);
            var banned = s_Perks.Value.OrderBy(perk => lot.Of(perk).Share).Take(bans);
            int limit = LowestLimit + lot.Of("limit").Below(HighestLimit - LowestLimit + 1);
            return new JsonObject { ["perk_ban"] = string.Join(',', banned), ["perk_limit"] = limit };
        }
    }

    /// <summary>The ranking of a moment; after the season's end the final one.</summary>
    public Ranking RankingAt(DateTime now, Entries entries) =>
        new(entries, Board, Town.At(Span.Judged(now)).Select(ResultOf));

    // Who plays more comes nearer to what he is able to.
    Result ResultOf(Person person)
    {
        double work = person.Power >= s_Floors.Value[0].Power ? person.WorkSince(Span.Start) : 0;
        if (work <= 0) return new Result(person, 0, 0);

        var lot = person.Lot.Of(Contest);
        double reach = FloorFor(person.Power) * lot.Of("skill").Between(0.8, 1.1);
        int floor = Math.Max(1, (int)(reach * (0.7 + 0.3 * work / (work + 0.5))));
        return new Result(person, floor, (long)(floor * lot.Of("seconds for a floor").Between(75_000, 105_000)));
    }

    static double FloorFor(double power)
    {
        var floors = s_Floors.Value;
        int next = Array.FindIndex(floors, row => row.Power > power);
        if (next < 0) return floors[^1].Floor;

        var (low, high) = (floors[next - 1], floors[next]);
        return low.Floor + (high.Floor - low.Floor) * (power - low.Power) / (high.Power - low.Power);
    }
}
