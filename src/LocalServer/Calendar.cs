using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>One of the stretches of equal length in which a contest is held. It ends as the next one starts.</summary>
readonly record struct Season(int Number, DateTime Start, DateTime End)
{
    public bool IsOver(DateTime now) => now >= End;

    /// <summary>The moment by which it is judged: now, or the last one that belongs to it.</summary>
    public DateTime Judged(DateTime now) => IsOver(now) ? End.AddTicks(-1) : now;
}

/// <summary>The one place that counts seasons: by their length in days, from Monday, 1 January 2024, in UTC.</summary>
static partial class Calendar
{
    const string Kind = "season";

    /// <summary>For each player, over all contests: some years of them.</summary>
    const int MostKept = 400;

    public static DateTime FirstDay { get; } = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The season in which a moment lies; the first has the number 1.</summary>
    public static Season SeasonAt(DateTime moment, int days) =>
        SeasonOf((int)Math.Floor((moment - FirstDay) / TimeSpan.FromDays(days)) + 1, days);

    public static Season SeasonOf(int number, int days)
    {
        var start = FirstDay.AddDays((number - 1L) * days);
        return new Season(number, start, start.AddDays(days));
    }

    /// <summary>
    /// Notes that a player takes part in a contest's season, which will be settled for him when it is over. False when that has happened
    /// before, because the clock was set back since: then nothing of the season may change any more.
    /// </summary>
    public static bool Enter(Shelf records, string contest, Season season)
    {
        if (HasEntered(records, contest, season)) return !IsSettled(records, contest, season);

        Note(records, contest, season.Number, isSettled: false);
        records.KeepNewest(Kind, MostKept);
        return true;
    }

    public static bool HasEntered(Shelf records, string contest, Season season) =>
        records.Get(Kind, Key(contest, season.Number)) is not null;

    public static bool IsSettled(Shelf records, string contest, Season season) =>
        records.Get(Kind, Key(contest, season.Number)).Number("settled") > 0;

    /// <summary>
    /// To be called at each of a player's requests: hands over every season that he entered and that is over, once, however many have
    /// passed since.
    /// </summary>
    public static void Settle(Shelf records, string contest, int days, DateTime now, Action<Season> settle)
    {
        var due = records.All(Kind)
            .Where(entry => entry.Text("contest") == contest && entry.Number("settled") == 0)
            .Select(entry => SeasonOf((int)entry.Number("number"), days));
        foreach (var season in due.Where(season => season.IsOver(now)).ToList())
        {
            Note(records, contest, season.Number, isSettled: true);
            settle(season);
        }
    }

    static void Note(Shelf records, string contest, int number, bool isSettled) => records.Put(
        Kind, Key(contest, number), new JsonObject { ["contest"] = contest, ["number"] = number, ["settled"] = isSettled ? 1 : 0 });

    static string Key(string contest, int number) => $"{contest} {number}";
}
