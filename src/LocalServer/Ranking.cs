using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>What one of the town has reached on a board; see <see cref="Entry"/>.</summary>
sealed record Result(Person Person, long Points, long Tie);

/// <summary>A place of a ranking: one of the town, or a real player with his entry.</summary>
sealed record Place(int Number, Result? Town, ShownEntry? Player);

/// <summary>A board on which the town and the real players stand by the same rules.</summary>
/// <param name="town">What the people have reached by then.</param>
/// <param name="fewest">With less one is not on it. Where 0 is enough, only who has taken part may have a result.</param>
sealed class Ranking(Entries entries, string board, IEnumerable<Result> town, long fewest = 1)
{
    /// <summary>How many places are shown.</summary>
    public const int Length = 100;

    readonly List<Result> m_Town = [.. town.Where(result => result.Points >= fewest)];

    /// <summary>How many are on it.</summary>
    public int Count => m_Town.Count + entries.Count(board, fewest);

    public IEnumerable<Place> First()
    {
        var people = m_Town.OrderByDescending(result => result.Points).ThenBy(result => result.Tie).Take(Length).ToList();
        var players = entries.First(board, Length, fewest);
        int person = 0, player = 0;
        for (int number = 1; number <= Math.Min(Length, people.Count + players.Count); number++)
        {
            bool isPerson = player == players.Count || person < people.Count && IsBefore(people[person], players[player]);
            yield return isPerson ? new Place(number, people[person++], null) : new Place(number, null, players[player++]);
        }
    }

    /// <summary>The place of a real player's entry, also beyond those shown; 0 when he is not ranked.</summary>
    public int NumberOf(Entry? entry) =>
        entry?.Points >= fewest ? 1 + m_Town.Count(result => IsBefore(result, entry)) + entries.CountBefore(entry) : 0;

    static bool IsBefore(Result result, Entry entry) =>
        result.Points > entry.Points || result.Points == entry.Points && result.Tie <= entry.Tie;
}
