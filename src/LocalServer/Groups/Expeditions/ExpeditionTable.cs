using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>A clan's place in an expedition, among those that chose the same difficulty.</summary>
sealed record ClanPlace(int Number, int ClanId, long Medals);

/// <summary>How all clans stand in an expedition at a moment, or stood at its end.</summary>
sealed class ExpeditionTable(Store store, Expedition expedition, DateTime now)
{
    const int Easy = 1, Normal = 2, Hard = 3;
    const int LevelOfNormal = 5, LevelOfHard = 8;

    /// <summary>Each clan has one from the start, and goes on as it last chose.</summary>
    public ClanSeason RowOf(int clan) => Continue(store.Expeditions.Latest(expedition.Number, clan), clan);

    public long MedalsOf(int clan) => RowOf(clan).Medals + Sum(PeopleOf(clan));

    /// <summary>The most medals first; among equals the older clan.</summary>
    public List<ClanPlace> Rank(int difficulty)
    {
        var rows = store.Expeditions.Latest(expedition.Number).ToDictionary(row => row.ClanId);
        var visitors = store.Clans.People().ToLookup(member => member.ClanId);
        var clans = Enumerable.Range(1, Clans.All.Count).Union(rows.Keys).Union(visitors.Select(clan => clan.Key));
        return
        [
            .. clans.Select(clan => Continue(rows.GetValueOrDefault(clan), clan)).Where(row => row.Difficulty == difficulty)
                .Select(row => (row.ClanId, Medals: row.Medals + Sum(PeopleIn(row.ClanId))))
                .OrderByDescending(clan => clan.Medals).ThenBy(clan => clan.ClanId)
                .Select((clan, place) => new ClanPlace(place + 1, clan.ClanId, clan.Medals)),
        ];

        IEnumerable<(Person, DateTime)> PeopleIn(int clan) => LiveClan.IsOfTown(clan) ? PeopleOf(clan) : Recognise(visitors[clan]);
    }

    /// <summary>Keeps for a clan what one of the people has won for it, before he goes.</summary>
    public void Bank(int clan, Person person, DateTime joined)
    {
        int medals = expedition.MedalsOf(person, joined);
        if (medals == 0) return;

        var row = RowOf(clan);
        row.Medals += medals;
        store.Expeditions.Save(row);
    }

    ClanSeason Continue(ClanSeason? latest, int clan) => latest?.Season == expedition.Number
        ? latest
        : new ClanSeason
        {
            Season = expedition.Number,
            ClanId = clan,
            Difficulty = latest?.Difficulty ?? FirstChoice(clan),
            Changed = expedition.Week.Start,
        };

    int FirstChoice(int clan)
    {
        int level = LiveClan.IsOfTown(clan) ? GameTables.ClanLevel(LiveClan.TownsExp(clan, expedition.Week.Start)) : 1;
        return level < LevelOfNormal ? Easy : level < LevelOfHard ? Normal : Hard;
    }

    long Sum(IEnumerable<(Person Person, DateTime Joined)> people) => people.Sum(one => expedition.MedalsOf(one.Person, one.Joined));

    /// <summary>In the people's clans those fight who were there when the week began, to its end.</summary>
    IEnumerable<(Person Person, DateTime Joined)> PeopleOf(int clan) => LiveClan.IsOfTown(clan)
        ? Clans.MembersOf(clan, expedition.Week.Start).Select(person => (Town.Again(person, now), expedition.Week.Start))
        : Recognise(store.Clans.MembersOf(clan));

    /// <summary>Those of the people who are among these members. By a clock that was set back, some are yet to come.</summary>
    IEnumerable<(Person Person, DateTime Joined)> Recognise(IEnumerable<MemberRow> members)
    {
        foreach (var member in members)
            if (Town.Find(member.Uid, now) is { } person) yield return (person, member.Joined);
    }
}
