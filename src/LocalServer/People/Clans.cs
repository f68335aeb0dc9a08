using System.Text.Json;

namespace Gildrun.LocalServer.People;

/// <summary>One of the people's clans: a row of content/server/clans.json.</summary>
/// <param name="Motto">The key of its text.</param>
/// <param name="Places">How many seats of the town belong to it.</param>
/// <param name="Level">The level from which on one may join.</param>
/// <param name="AsksFirst">Whether its leader wants to be asked.</param>
sealed record Clan(string Name, string Motto, string Emblem, int Places, int Level, bool AsksFirst);

/// <summary>Who of the people belongs together.</summary>
static class Clans
{
    /// <summary>A newcomer looks around before he joins.</summary>
    public const int DaysBefore = 2;

    /// <summary>Spreads neighbouring seats over the clans; it shares no factor with the number of seats.</summary>
    const int Spread = 469;

    static readonly Lazy<Clan[]> s_All = new(() => JsonReading.Content("clans").Deserialize<Clan[]>(JsonSerializerOptions.Web)!);

    static readonly Lazy<JsonObject> s_Texts = new(() => JsonReading.Texts("Clan"));

    static readonly Lazy<int[]> s_NumberOfPlace = new(() =>
        [.. s_All.Value.SelectMany((clan, index) => Enumerable.Repeat(index + 1, clan.Places))]);

    static readonly Lazy<ILookup<int, int>> s_Seats = new(() => Enumerable.Range(0, Town.Seats).ToLookup(NumberOf));

    /// <summary>The clan with the number 1 comes first.</summary>
    public static IReadOnlyList<Clan> All => s_All.Value;

    /// <summary>What the people say, for a client that has no text for its key.</summary>
    public static string InEnglish(string term) => s_Texts.Value[term].Text("en");

    /// <summary>Those who are in a clan at a moment, the longest in the game first.</summary>
    public static IEnumerable<Person> MembersOf(int number, DateTime now) =>
        PeopleOn(number, now).Where(person => person.Clan == number).OrderBy(person => person.Joined);

    public static int CountMembers(int number, DateTime now) => PeopleOn(number, now).Count(person => person.Clan == number);

    /// <summary>Those whom none of these clans will ever take.</summary>
    public static IEnumerable<Person> Loners(DateTime now) => PeopleOn(0, now);

    public static int Of(Person person)
    {
        int number = NumberOf(person.Seat);
        return number > 0 && person.DaysInGame >= DaysBefore && person.Level >= All[number - 1].Level ? number : 0;
    }

    static IEnumerable<Person> PeopleOn(int number, DateTime now) => s_Seats.Value[number].Select(seat => Town.OnSeat(seat, now));

    static int NumberOf(int seat) => s_NumberOfPlace.Value.ElementAtOrDefault(seat * Spread % Town.Seats);
}
