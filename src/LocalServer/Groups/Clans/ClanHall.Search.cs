using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>A clan in a list, without its members.</summary>
sealed record FoundClan(ClanRow Row, int Level, int Members)
{
    public bool Takes(int level) => Members < LiveClan.MostMembers && level >= Row.RequestLevel;
}

// The lists in which a player looks for a clan.
sealed partial class ClanHall
{
    /// <summary>Those that would take a player of that level first, and the large ones before the small.</summary>
    /// <param name="askFirst">The wanted kind. Who names a clan finds it whatever its kind, behind those that he wants.</param>
    public List<FoundClan> Search(string text, bool askFirst, int level)
    {
        var towns = Clans.All.Select((clan, index) => (clan, number: index + 1))
            .Where(each => IsWanted(each.clan.AsksFirst) && ClanBook.KeyOf(each.clan.Name).Contains(ClanBook.KeyOf(text)))
            .Select(each => ListTowns(each.number));
        var founded = Book.Search(text).Where(row => IsWanted(row.AsksFirst)).Select(List);
        return [.. towns.Concat(founded)
            .OrderByDescending(clan => clan.Row.AsksFirst == askFirst)
            .ThenByDescending(clan => clan.Takes(level)).ThenByDescending(clan => clan.Members).ThenBy(clan => clan.Row.Id)];

        bool IsWanted(bool asksFirst) => text.Length > 0 || asksFirst == askFirst;
    }

    /// <summary>A clan without its members.</summary>
    public FoundClan? Glance(int id)
    {
        if (LiveClan.IsOfTown(id)) return ListTowns(id);
        return Book.Find(id) is { } row ? List(row) : null;
    }

    static FoundClan List(ClanRow row) => new(row, row.Level, row.Members);

    FoundClan ListTowns(int number)
    {
        var row = RowOf(number, Book.Find(number));
        int players = Book.CountMembers(number);
        int members = Math.Min(LiveClan.MostMembers, Clans.CountMembers(number, now) + players);
        long exp = row.Exp + LiveClan.TownsExp(number, now);
        return new FoundClan(row, GameTables.ClanLevel(exp), members);
    }
}
