using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>What one of the town has reached on a board; see <see cref="Entry"/>.</summary>
readonly record struct Result(Person Person, long Points, long Tie);

/// <summary>A place of a ranking: one of the town, or a real player with his entry.</summary>
readonly record struct Place(int Number, Result? Town, ShownEntry? Player);

/// <summary>A board on which the town and the real players stand by the same rules. Nobody without points is on it.</summary>
/// <param name="town">What the people have reached by then.</param>
sealed class Ranking(Entries entries, string board, IEnumerable<Result> town)
{
    /// <summary>How many places are shown.</summary>
    public const int Length = 100;

    readonly List<Result> m_Town = [.. town.Where(result => result.Points > 0)];

    public IEnumerable<Place> First()
    {
        var people = m_Town.OrderByDescending(result => result.Points).ThenBy(result => result.Tie).Take(Length).ToList();
        var players = entries.First(board, Length);
        int person = 0, player = 0;
        for (int number = 1; number <= Math.Min(Length, people.Count + players.Count); number++)
        {
            bool isPerson = player == players.Count || person < people.Count && IsBefore(people[person], players[player]);
            yield return isPerson ? new Place(number, people[person++], null) : new Place(number, null, players[player++]);
        }
    }

    /// <summary>The place of a real player's entry, also beyond those shown; 0 when he is not ranked.</summary>
    public int NumberOf(Entry? entry) =>
        entry is { Points: > 0 } ? 1 + m_Town.Count(result => IsBefore(result, entry)) + entries.CountBefore(entry) : 0;

    static bool IsBefore(Result result, Entry entry) =>
        result.Points > entry.Points || result.Points == entry.Points && result.Tie <= entry.Tie;
}
