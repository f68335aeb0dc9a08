using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>The real players' entries on all boards. A board exists by being named.</summary>
sealed class Entries(SQLiteConnection file)
{
    /// <summary>For each player, over all boards: more than two years of them.</summary>
    const int MostKept = 400;

    public Entry? Find(string board, string uid) => file.Find<Entry>(KeyOf(board, uid));

    /// <summary>The player's entry, or a new one that is not stored yet.</summary>
    public Entry FindOrNew(string board, string uid, DateTime now) =>
        Find(board, uid) ?? new Entry { Key = KeyOf(board, uid), Board = board, Uid = uid, Created = now, Changed = now };

    public void Save(Entry entry)
    {
        if (file.Update(entry) > 0) return;

        file.Insert(entry);
        file.Execute(
            "delete from Entry where Key in (select Key from Entry where Uid = ? order by Created desc limit -1 offset ?)",
            entry.Uid, MostKept);
    }

    /// <summary>The best of a board, in their order.</summary>
    public List<ShownEntry> First(string board, int count, long fewest) => file.Query<ShownEntry>(
        """
        select Entry.*, Account.Name, Account.Avatar, Account.Level, Account.Power from Entry join Account on Account.Uid = Entry.Uid
        where Board = ? and Points >= ? order by Points desc, Tie, Entry.Uid limit ?
        """, board, fewest, count);

    public int Count(string board, long fewest) =>
        file.ExecuteScalar<int>("select count(*) from Entry where Board = ? and Points >= ?", board, fewest);

    /// <summary>How many stand before an entry on its board.</summary>
    public int CountBefore(Entry entry) => file.ExecuteScalar<int>(
        "select count(*) from Entry where Board = ? and (Points > ? or Points = ? and (Tie, Uid) < (?, ?))",
        entry.Board, entry.Points, entry.Points, entry.Tie, entry.Uid);

    static string KeyOf(string board, string uid) => $"{board}/{uid}";
}
