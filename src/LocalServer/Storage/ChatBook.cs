using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>The chats of all clans.</summary>
sealed class ChatBook(SQLiteConnection file)
{
    public const int LinesKept = 200, GiftsListed = 50;

    const string Counter = "chat_changes";
    const int BetweenPrunings = 20;

    /// <summary>The number of the last change in any clan.</summary>
    public long LastChange => new Shelf(file, "").CountOf(Counter);

    /// <summary>Adds lines of one clan, the oldest first.</summary>
    public void Add(params List<ChatLine> lines)
    {
        long next = new Shelf(file, "").Next(Counter, lines.Count) - lines.Count;
        foreach (var line in lines) line.Born = line.Change = ++next;
        file.InsertAll(lines, runInTransaction: false);
        if (lines.Exists(line => line.Id % BetweenPrunings == 0)) Prune(lines[0].ClanId);
    }

    public void Change(ChatLine line)
    {
        line.Change = new Shelf(file, "").Next(Counter);
        file.Update(line);
    }

    public ChatLine? Find(int id) => file.Find<ChatLine>(id);

    /// <summary>The newest first. What is found out late stands where it belongs.</summary>
    public IEnumerable<ChatLine> Newest(int clan) =>
        file.Query<ChatLine>("select * from ChatLine where ClanId = ? order by Id desc limit ?", clan, LinesKept)
            .OrderByDescending(line => line.Sent).ThenByDescending(line => line.Id);

    /// <summary>The last line of a clan by that time.</summary>
    public ChatLine? LastBefore(int clan, DateTime now) =>
        file.FindWithQuery<ChatLine>("select * from ChatLine where ClanId = ? and Sent <= ? order by Sent desc limit 1", clan, now);

    /// <summary>What has changed since, the oldest first.</summary>
    public List<ChatLine> After(int clan, long change) =>
        file.Query<ChatLine>("select * from ChatLine where ClanId = ? and Change > ? order by Change", clan, change);

    /// <summary>The newest first.</summary>
    public List<ChatLine> OpenGifts(int clan, int most = GiftsListed) => file.Query<ChatLine>(
        "select * from ChatLine where ClanId = ? and Kind = ? and TakenBy = '' order by Id desc limit ?", clan, LineKind.Gift, most);

    public void Clear(int clan) => file.Execute("delete from ChatLine where ClanId = ?", clan);

    // A gift outlasts the lines around it, until somebody takes it: its giver has let go of it.
    void Prune(int clan) => file.Execute(
        """
        delete from ChatLine where ClanId = ?1
            and Id not in (select Id from ChatLine where ClanId = ?1 order by Id desc limit ?2)
            and not (Kind = ?3 and TakenBy = '')
        """, clan, LinesKept, LineKind.Gift);
}
