using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>Who is whose friend or wants to be, and the gifts between friends.</summary>
sealed class FriendBook(SQLiteConnection file)
{
    /// <summary>A day longer than a gift can be claimed, for a clock that was set back must not bring it again.</summary>
    const int DaysKept = 4;

    public FriendRow? Between(string one, string other)
    {
        string pair = PairOf(one, other);
        return file.Find<FriendRow>(row => row.Pair == pair);
    }

    /// <summary>Friends and requests in both directions, the oldest first.</summary>
    public List<FriendRow> Of(string uid) => file.Query<FriendRow>("select * from FriendRow where Asker = ? or Asked = ? order by Id", uid, uid);

    public int CountFriends(string uid) =>
        file.ExecuteScalar<int>("select count(*) from FriendRow where (Asker = ? or Asked = ?) and AreFriends = 1", uid, uid);

    public FriendRow Ask(string asker, string asked, DateTime now)
    {
        var row = new FriendRow { Pair = PairOf(asker, asked), Asker = asker, Asked = asked, Since = now };
        file.Insert(row);
        return row;
    }

    public void Befriend(FriendRow row, DateTime now)
    {
        (row.AreFriends, row.Since) = (true, now);
        file.Update(row);
    }

    public void Remove(FriendRow row) => file.Delete(row);

    /// <summary>Gives somebody another's friendships and requests. Where he has one himself, a friendship is more than a request.</summary>
    public void HandOn(string from, string to)
    {
        foreach (var row in Of(from).Where(row => row.OtherThan(from) != to))
        {
            string other = row.OtherThan(from);
            if (Between(to, other) is { } own)
            {
                if (row.AreFriends && !own.AreFriends) Befriend(own, row.Since);
                continue;
            }
            (row.Asker, row.Asked) = row.Asker == from ? (to, other) : (other, to);
            row.Pair = PairOf(to, other);
            file.Update(row);
        }
    }

    public List<GiftRow> GiftsTo(string uid, DateTime since) => file.Query<GiftRow>(
        "select * from GiftRow where Receiver = ? and IsClaimed = 0 and Sent > ? order by Id", uid, since);

    public List<GiftRow> GiftsFrom(string uid, DateTime since) =>
        file.Query<GiftRow>("select * from GiftRow where Sender = ? and Sent > ? order by Id", uid, since);

    /// <summary>Null if he has had that day's already.</summary>
    public GiftRow? Give(string sender, string receiver, DateOnly day, DateTime now)
    {
        string key = $"{sender}|{receiver}|{day:yyyyMMdd}";
        if (file.Find<GiftRow>(gift => gift.Key == key) is not null) return null;

        file.Execute("delete from GiftRow where Receiver = ? and Sent < ?", receiver, now.AddDays(-DaysKept));
        var row = new GiftRow { Key = key, Sender = sender, Receiver = receiver, Sent = now };
        file.Insert(row);
        return row;
    }

    public void Claim(GiftRow gift)
    {
        gift.IsClaimed = true;
        file.Update(gift);
    }

    static string PairOf(string one, string other) => string.CompareOrdinal(one, other) < 0 ? $"{one}|{other}" : $"{other}|{one}";
}
