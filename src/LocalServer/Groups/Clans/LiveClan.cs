using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>A clan at a moment: one of the people's, with what players changed about it, or one that a player founded.</summary>
sealed class LiveClan
{
    public const int MostMembers = 30, MostDeputies = 3;

    readonly DateTime m_Now;

    public LiveClan(ClanRow row, IEnumerable<Fellow> members, DateTime now)
    {
        Row = row;
        m_Now = now;
        Members = [.. members.OrderBy(member => member.Role switch { ClanRole.Leader => 0, ClanRole.Deputy => 1, _ => 2 })];
    }

    public ClanRow Row { get; }
    public int Id => Row.Id;

    /// <summary>The leader, the deputies, then whoever joined first.</summary>
    public List<Fellow> Members { get; }

    public Fellow? Leader => Members.FirstOrDefault() is { Role: ClanRole.Leader } leader ? leader : null;
    public IEnumerable<Fellow> Deputies => Members.Where(member => member.Role == ClanRole.Deputy);

    /// <summary>Those beside the leader who are none of the made-up people: while there are any, he cannot end the clan.</summary>
    public IEnumerable<Fellow> OtherPlayers => Members.Where(member => member is { Person: null, Role: not ClanRole.Leader });

    public int PlacesLeft => Math.Max(0, MostMembers - Members.Count);

    public bool IsTowns => IsOfTown(Id);
    public long Exp => Row.Exp + (IsTowns ? TownsExp(Id, m_Now) : PeoplesSum(member => member.Exp));
    public long Medals => Row.Medals + (IsTowns ? TownsExp(Id, m_Now) / 20 : PeoplesSum(member => member.Medals));
    public int Level => GameTables.ClanLevel(Exp);

    public static bool IsOfTown(int id) => id > 0 && id <= Clans.All.Count;

    public static Lot LotOf(int id) => new Lot("clan").Of("number", id);

    /// <summary>What one of the people's clans has gathered: ever more, but ever more slowly, so that low levels stay beside high ones.</summary>
    public static long TownsExp(int number, DateTime now)
    {
        double pace = Math.Pow(10, LotOf(number).Of("pace").Between(1.2, 2.8) + Clans.All[number - 1].Level / 50.0);
        return (long)(pace * Math.Sqrt(Math.Max(0, (now - FoundedOn(number)).TotalDays)));
    }

    public static DateTime FoundedOn(int number) => Calendar.FirstDay.AddDays(-LotOf(number).Of("founded").Below(700));

    public Fellow? Find(string uid) => Members.Find(member => member.Uid == uid);

    long PeoplesSum(Func<Fellow, long> share) => Members.Where(member => member.Person is not null).Sum(share);
}
