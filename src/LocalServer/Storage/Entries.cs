using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>
/// The real players' entries on all boards. A board exists by being named, and shows nobody whom nobody plays any more: else whoever has
/// signed in on a second device would stand on it twice.
/// </summary>
sealed class Entries(SQLiteConnection file)
{
    /// <summary>For each player, over all boards: more than two years of them.</summary>
    const int MostKept = 400;

    const string Shown = $"from Entry join Account on Account.Uid = Entry.Uid and {Accounts.IsPlayed} where Board = ? and";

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
        $"select Entry.*, Name, Avatar, Level, Power {Shown} Points >= ? order by Points desc, Tie, Entry.Uid limit ?", board, fewest, count);

    public int Count(string board, long fewest) =>
        file.ExecuteScalar<int>($"select count(*) {Shown} Points >= ?", board, fewest);

    /// <summary>How many stand before an entry on its board.</summary>
    public int CountBefore(Entry entry) => file.ExecuteScalar<int>(
        $"select count(*) {Shown} (Points > ? or Points = ? and (Tie, Entry.Uid) < (?, ?))",
        entry.Board, entry.Points, entry.Points, entry.Tie, entry.Uid);

    /// <summary>For a player whose data is deleted.</summary>
    public void RemoveOf(string uid) => file.Execute("delete from Entry where Uid = ?", uid);

    static string KeyOf(string board, string uid) => $"{board}/{uid}";
}
