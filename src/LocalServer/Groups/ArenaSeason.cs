using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>One week of the arena: who of the town fights in which league, and how everybody stands.</summary>
sealed class ArenaSeason(Season span)
{
    public const string Contest = "arena";
    public const int Days = 7;

    const int Fighters = 600, FirstWorld = 5;

    /// <summary>What somebody of the town gathers on a day. With five tickets, mostly won, a player comes to 60.</summary>
    const double FewestPoints = 10, MostPoints = 70;

    Person[]? m_People;

    public Season Span => span;

    /// <summary>Those of the town who take part, from the weakest to the strongest, as they were when it began.</summary>
    public IReadOnlyList<Person> People => m_People ??=
    [
        .. Town.At(span.Start).Where(person => person.BestWorld >= FirstWorld)
            .OrderBy(person => person.Lot.Of(Contest).Share).Take(Fighters)
            .OrderBy(person => person.Power),
    ];

    /// <summary>
    /// Whom a player can meet: beside those who take part, people who have hardly begun, so that a newcomer to the arena finds somebody weaker.
    /// </summary>
    public IEnumerable<Person> RivalsAt(DateTime now) =>
        People.Select(person => person.At(now)).Where(person => !person.IsRetired)
            .Concat(Town.At(now).Where(person => person.BestWorld < FirstWorld));

    /// <summary>The league in which the people of that power fight.</summary>
    public int LeagueFor(long power) =>
        Math.Min(People.Count(person => person.Power < power) * GameTables.Leagues.Count / People.Count, GameTables.Leagues.Count - 1);

    public static ArenaSeason At(DateTime now) => new(Calendar.SeasonAt(now, Days));

    public static ArenaSeason Before(DateTime now) => new(Calendar.SeasonOf(Math.Max(Calendar.SeasonAt(now, Days).Number - 1, 1), Days));

    public string Board(int league) => $"{Contest} {span.Number} {GameTables.Leagues[league]}";

    /// <summary>The ranking of a league at a moment; after the season's end the final one.</summary>
    public Ranking RankingAt(DateTime now, int league, Entries entries)
    {
        int leagues = GameTables.Leagues.Count, first = People.Count * league / leagues, last = People.Count * (league + 1) / leagues;
        var results = People.Take(first..last).Select(person => person.At(span.Judged(now)))
            .Select(person => new Result(person, PointsOf(person), Tie: 0))
            .Where(result => result.Points > 0);
        return new Ranking(entries, Board(league), results, fewest: 0);
    }

    /// <summary>Who plays little in a week plays more at a time, so that the lazy have their good days too.</summary>
    public long PointsOf(Person person)
    {
        var temper = person.Temper;
        double aDay = person.Lot.Of("duels").Between(FewestPoints, MostPoints) * (1 + temper.ComesOnADay) / 2;
        return (long)(person.WorkSince(span.Start) / temper.Zeal * aDay);
    }

    /// <summary>A real player's entry and its league, from his first match on.</summary>
    public (int League, Entry? Entry) Find(Entries entries, string uid) => Enumerable.Range(0, GameTables.Leagues.Count)
        .Select(league => (League: league, Entry: entries.Find(Board(league), uid)))
        .FirstOrDefault(found => found.Entry is not null);
}
