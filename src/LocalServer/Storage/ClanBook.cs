using Gildrun.LocalServer.People;
using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>What is stored of clans, their members and those who want to join.</summary>
sealed class ClanBook(SQLiteConnection file)
{
    /// <summary>The people's clans have numbers below this one.</summary>
    public const int Founded = 1000;

    public static string KeyOf(string name) => name.ToUpperInvariant();

    public ClanRow? Find(int id) => file.Find<ClanRow>(id);

    public bool IsNameTaken(string name, int asker)
    {
        string key = KeyOf(name);
        return Clans.All.Any(clan => KeyOf(clan.Name) == key) || file.Find<ClanRow>(row => row.Key == key && row.Id != asker) is not null;
    }

    /// <summary>The clans that players founded, as far as their names contain a text.</summary>
    public List<ClanRow> Search(string text) => file.Query<ClanRow>(
        "select * from ClanRow where Key is not null and instr(Key, ?) > 0", KeyOf(text));

    /// <summary>One that no clan has had before, though it be gone.</summary>
    public int NewId() => Founded + (int)new Shelf(file, "").Next("clans");

    public void Save(ClanRow clan)
    {
        if (file.Update(clan) == 0) file.Insert(clan);
    }

    /// <summary>Forgets a clan with its members and requests.</summary>
    public void Remove(int id)
    {
        file.Delete<ClanRow>(id);
        file.Execute("delete from MemberRow where ClanId = ?", id);
        file.Execute("delete from JoinRequest where ClanId = ?", id);
    }

    public MemberRow? MemberOf(string uid) => file.Find<MemberRow>(uid);

    /// <summary>In the order in which they joined.</summary>
    public List<MemberRow> MembersOf(int id) => file.Query<MemberRow>("select * from MemberRow where ClanId = ? order by Joined, Uid", id);

    public int CountMembers(int id) => file.ExecuteScalar<int>("select count(*) from MemberRow where ClanId = ?", id);

    public void Save(MemberRow member)
    {
        if (file.Update(member) == 0) file.Insert(member);
    }

    public void Remove(MemberRow member) => file.Delete(member);

    /// <summary>Gives a member's place to somebody who has none.</summary>
    public void HandOn(string from, string to)
    {
        if (MemberOf(from) is not { } place || MemberOf(to) is not null) return;

        Remove(place);
        place.Uid = to;
        Save(place);
        RemoveRequestsBy(to);
    }

    /// <summary>Who asks first stands first.</summary>
    public List<JoinRequest> RequestsTo(int id) => file.Query<JoinRequest>("select * from JoinRequest where ClanId = ? order by Id", id);

    public List<JoinRequest> RequestsBy(string uid) => file.Query<JoinRequest>("select * from JoinRequest where Uid = ? order by Id", uid);

    public void Add(JoinRequest request) => file.Insert(request);

    public void Remove(JoinRequest request) => file.Delete(request);

    public void RemoveRequestsBy(string uid) => file.Execute("delete from JoinRequest where Uid = ?", uid);

    /// <summary>Those of the people who are in players' clans.</summary>
    public List<MemberRow> People() =>
        file.Query<MemberRow>("select * from MemberRow where Uid >= ? and Uid < ?", Person.UidStart, Person.UidStart + "~");

    /// <summary>Those of the people who are in a players' clan already, or ask to be.</summary>
    public HashSet<string> TakenPeople() => [.. People().Select(member => member.Uid), .. file.QueryScalars<string>(
        "select Uid from JoinRequest where Uid >= ? and Uid < ?", Person.UidStart, Person.UidStart + "~")];
}
