using System.Text.Json;

namespace Gildrun.LocalServer.People;

/// <summary>One of the people's clans: a row of content/server/clans.json.</summary>
/// <param name="Places">How many seats of the town belong to it.</param>
/// <param name="Level">The level from which on one may join.</param>
/// <param name="AsksFirst">Whether its leader wants to be asked.</param>
sealed record Clan(string Name, string Desc, string Emblem, int Places, int Level, bool AsksFirst);

/// <summary>Who of the people belongs together.</summary>
static class Clans
{
    /// <summary>A newcomer looks around before he joins.</summary>
    const int DaysBefore = 2;

    /// <summary>Spreads neighbouring seats over the clans; it shares no factor with the number of seats.</summary>
    const int Spread = 469;

    static readonly Lazy<Clan[]> s_All = new(() => JsonReading.Content("clans").Deserialize<Clan[]>(JsonSerializerOptions.Web)!);

    static readonly Lazy<int[]> s_NumberOfPlace = new(() =>
        [.. s_All.Value.SelectMany((clan, index) => Enumerable.Repeat(index + 1, clan.Places))]);

    /// <summary>The clan with the number 1 comes first.</summary>
    public static IReadOnlyList<Clan> All => s_All.Value;

    public static int Of(Person person)
    {
        int place = person.Seat * Spread % Town.Seats;
        if (place >= s_NumberOfPlace.Value.Length || person.DaysInGame < DaysBefore) return 0;

        int number = s_NumberOfPlace.Value[place];
        return person.Level >= All[number - 1].Level ? number : 0;
    }
}
