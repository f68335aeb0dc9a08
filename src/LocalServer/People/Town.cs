using System.Globalization;

namespace Gildrun.LocalServer.People;

/// <summary>
/// The made-up players. Each has a seat for 2 to 14 months, then a newcomer takes it, so that at any time some begin, many are on
/// their way and a few stand at the top. Nothing of them is stored, and none of them does anything until somebody asks.
/// </summary>
static class Town
{
    public const int Seats = 1200;

    /// <summary>Two careers share one of these stretches, and the shorter one lasts at least two months.</summary>
    const int DaysOfTwoCareers = 480;
    const int ShortestCareer = 60;

    /// <summary>By seat: the first stretches began at different times before the calendar did. Whole hours keep the sums exact.</summary>
    static readonly DateTime[] s_FirstStarts =
        [.. Enumerable.Range(0, Seats).Select(seat => Calendar.FirstDay.AddHours(-LotOf(seat).Of("headstart").Below(DaysOfTwoCareers * 24)))];

    static readonly Lazy<string[]> s_Avatars = new(() => [.. JsonReading.Content("avatars").Select(name => (string)name!)]);

    public static IReadOnlyList<string> Avatars => s_Avatars.Value;

    /// <summary>Everybody who is there at a moment, by seat.</summary>
    public static Person[] At(DateTime now) => [.. Enumerable.Range(0, Seats).Select(seat => OnSeat(seat, now))];

    public static Person OnSeat(int seat, DateTime now)
    {
        // There was nobody before the calendar began.
        if (now < Calendar.FirstDay) now = Calendar.FirstDay;

        long pair = (long)((now - StartOf(seat, 0)).TotalDays / DaysOfTwoCareers);
        return Career(seat, pair * 2 + (now < ChangeOf(seat, pair) ? 0 : 1), now);
    }

    /// <summary>Somebody whom one has met before, as he is now or was when he left.</summary>
    public static Person Again(Person person, DateTime now) => Career(person.Seat, person.CareerNumber, now);

    /// <summary>The one with that id, as he is now or was when he left; null for any other id, and for somebody yet to come.</summary>
    public static Person? Find(string uid, DateTime now)
    {
        if (!IsResident(uid) || uid[Person.UidStart.Length..].Split('-') is not [var career, var seat]) return null;
        if (!long.TryParse(career, NumberStyles.None, null, out long number) || !int.TryParse(seat, NumberStyles.None, null, out int place))
            return null;
        if (place >= Seats || number > OnSeat(place, now).CareerNumber) return null;

        var person = Career(place, number, now);
        return person.Uid == uid ? person : null;
    }

    /// <summary>Whether an id is kept for the town, so that no player can register under it.</summary>
    public static bool IsResident(string uid) => uid.StartsWith(Person.UidStart, StringComparison.OrdinalIgnoreCase);

    static Person Career(int seat, long number, DateTime now)
    {
        long pair = number / 2;
        var change = ChangeOf(seat, pair);
        var (joined, leaves) = number % 2 == 0 ? (StartOf(seat, pair), change) : (change, StartOf(seat, pair + 1));
        return new Person(seat, number, joined, leaves, now < leaves ? now : leaves);
    }

    static DateTime StartOf(int seat, long pair) => s_FirstStarts[seat].AddHours(pair * DaysOfTwoCareers * 24);

    static DateTime ChangeOf(int seat, long pair)
    {
        const int Choice = (DaysOfTwoCareers - 2 * ShortestCareer) * 24;
        return StartOf(seat, pair).AddHours(ShortestCareer * 24 + LotOf(seat).Of("change", pair).Below(Choice));
    }

    static Lot LotOf(int seat) => new Lot("town").Of("seat", seat);
}
