using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>What a list of players shows of one of them, made-up or real.</summary>
sealed record Someone(string Uid, string Name, string Avatar, int Level, int BestWorld)
{
    public static Someone Of(Person person) => new(person.Uid, person.Name, person.Avatar, person.Level, person.BestWorld);

    public static Someone Of(Account account) => new(account.Uid, account.Name, account.Avatar, account.Level, account.BestWorld);

    /// <summary>Null for an id that nobody has, or that nobody plays under any more.</summary>
    public static Someone? Find(Call call, string uid)
    {
        if (Town.Find(uid, call.Now) is { } person) return Of(person);
        return call.Store.Accounts.Find(uid) is { IsReplaced: false, IsLeft: false } account ? Of(account) : null;
    }

    /// <param name="viewer">Who is shown the list.</param>
    /// <param name="row">What is between the two, if anything.</param>
    public JsonObject ToFriend(string viewer, FriendRow? row) => new()
    {
        ["id"] = row?.Id ?? 0,
        ["user_uid"] = viewer,
        ["friend_uid"] = Uid,
        ["game_id"] = PublicView.GameIdOf(Uid),
        ["status"] = row is null ? "0" : row.AreFriends ? "1" : row.Asker == viewer ? "2" : "3",
        ["level"] = Level,
        ["best_world"] = $"{BestWorld}",
        ["username"] = Name,
        ["avatar"] = Avatar,
    };
}
